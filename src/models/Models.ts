import { AppModel } from './AppModel'
import { BlogModel } from './BlogModel'
import { CartModel } from './cart/CartModel'
import { CategoryModel } from './CategoryModel'
import { DownloadModel } from './DownloadModel'
import { FilterAttributeModel } from './FilterAttributeModel'
import { followUser } from './followUser'
import { GuestOrderModel } from './GuestOrderModel'
import { ListingLocationModel } from './ListingLocationModel'
import { NotificationModel } from './NotificationModel'
import { OrderModel } from './OrderModel'
import { PaymentModel } from './PaymentModel'
import { PointModel } from './PointModel'
import { RatingModel } from './RatingModel'
import { RecentModel } from './RecentModel'
import { StoreModel } from './StoreModel'
import { TagModel } from './TagModel'
import { UserModel } from './UserModel'
import { WishListModel } from './WishListModel'

export type Models = ReturnType<typeof createModels>

/**
 * The state that screens share, made once for the life of the app, after the shop's backend is installed. A product
 * list, a product page and a search have models of their own: `new ProductModel(models)`, `new SearchModel(models)`.
 */
export function createModels() {
  const app = new AppModel()
  const user = new UserModel()
  const point = new PointModel(user)
  const models = {
    app,
    user,
    cart: new CartModel(app, user, point),
    category: new CategoryModel(app),
    tag: new TagModel(app),
    filterAttribute: new FilterAttributeModel(app),
    wishList: new WishListModel(),
    recent: new RecentModel(),
    download: new DownloadModel(user),
    order: new OrderModel(user),
    storeOrder: new OrderModel(user, { ofStore: true }),
    guestOrder: new GuestOrderModel(),
    payment: new PaymentModel(),
    point,
    blog: new BlogModel(app),
    listingLocation: new ListingLocationModel(),
    notification: new NotificationModel(),
    store: new StoreModel(),
    rating: new RatingModel(),
  }
  followUser(models)
  return models
}

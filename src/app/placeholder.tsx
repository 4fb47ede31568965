import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { Empty } from '@/widgets/common/Empty'
import { ListRow } from '@/widgets/common/ListRow'
import { Page } from '@/widgets/common/Page'

/** Stands in for a screen that is still to come. */
export function placeholder(title: string) {
  return function Placeholder() {
    return (
      <Page title={title}>
        <Empty icon="package" title={title} />
      </Page>
    )
  }
}

export const CategoriesPlaceholder = observer(function CategoriesPlaceholder() {
  const { category } = useModels()
  return (
    <Page title="Categories">
      {category.categoryList?.map(({ id, name }) => (
        <ListRow
          key={id}
          title={name}
          onClick={() => void VendeloNavigate.pushNamed('/products', { category: id })}
        />
      ))}
    </Page>
  )
})

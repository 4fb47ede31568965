import { observer } from 'mobx-react-lite'
import { productListLayouts, type ProductListLayout } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import styles from './LayoutChoice.module.css'

const names: Record<ProductListLayout, () => string> = {
  list: () => S.layoutGrid,
  columns: () => S.layoutColumns,
  card: () => S.layoutCards,
  horizontal: () => S.layoutBand,
  listTile: () => S.layoutList,
}

export const LayoutChoice = observer(function LayoutChoice() {
  const { app } = useModels()
  return (
    <div className={styles.layouts}>
      {productListLayouts.map(({ layout, image }) => (
        <button
          key={layout}
          type="button"
          aria-label={names[layout]()}
          aria-pressed={layout === (app.layout.productListLayout ?? 'list')}
          onClick={() => app.layout.updateProductListLayout(layout)}
        >
          <i style={{ maskImage: `url(${import.meta.env.BASE_URL}${image})` }} />
        </button>
      ))}
    </div>
  )
})

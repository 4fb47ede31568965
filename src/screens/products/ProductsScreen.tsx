import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { argumentsOf, filterOf, type ProductFilter } from '@/models/ProductFilter'
import { ProductModel } from '@/models/ProductModel'
import { useModels } from '@/models/useModels'
import { useNewLanguage } from '@/models/useNewLanguage'
import { type ProductsArguments, useAddress } from '@/routes'
import { Button } from '@/kit/Button'
import { ButtonRow } from '@/kit/ButtonRow'
import { Empty } from '@/kit/Empty'
import { EndsIn } from '@/kit/EndsIn'
import { IconButton } from '@/kit/IconButton'
import { Page } from '@/kit/page/Page'
import { useToldItems } from '@/kit/useTold'
import { ExpandingBottomSheet } from '@/widgets/cart/ExpandingBottomSheet'
import { FilterChips } from '@/widgets/filter/FilterChips'
import { useFilterChips } from '@/widgets/filter/useFilterChips'
import { ProductList } from '@/widgets/product/ProductList'
import { Backdrop } from './Backdrop'
import { CategoryStrip, hasStrip } from './CategoryStrip'
import { FilterMenu } from './FilterMenu'
import { headingOf } from './headingOf'
import styles from './ProductsScreen.module.css'
import { SortSheet } from './SortSheet'

/** The products of a category, a tag or a sale, with all that they can be filtered and sorted by. */
export default observer(function ProductsScreen({
  title,
  showCountdown,
  countdownDuration = 0,
  products,
  ...asked
}: ProductsArguments) {
  const models = useModels()
  const { app, category } = models
  const [start] = useState(() => filterOf(asked))
  const [model] = useState(() => new ProductModel(models, start))
  const { filter, list } = model
  /** What is chosen in the menu; it holds once the shopper applies it. */
  const [draft, setDraft] = useState<ProductFilter>()
  const [isSorting, setSorting] = useState(false)
  const sheet = useRef<HTMLDivElement>(null)
  // Beside the list there is nothing to slide away, so each choice shows at once.
  const isBeside = isBigScreen()

  useEffect(() => void model.getProductsList(start, products), [model, products, start])
  useNewLanguage(() => void model.getProductsList(model.filter))

  const choose = (next: ProductFilter) => {
    setDraft(undefined)
    sheet.current?.querySelector('[data-scroller]')?.scrollTo({ top: 0 })
    void model.getProductsList(next)
  }
  useToldItems(list)
  useAddress('/products', argumentsOf(filter))
  const heading = headingOf(filter, { title, filter: start }, models)
  const chips = useFilterChips(filter, heading.told)
  const cleared = { ...heading.told, order: filter.order }
  const isOpen = draft !== undefined && !isBeside

  return (
    <Backdrop
      beside={isBeside}
      open={isOpen}
      onClose={() => setDraft(undefined)}
      title={heading.title}
      menuTitle={S.filter}
      actions={
        isOpen ? (
          <IconButton icon="x" label={S.close} onClick={() => setDraft(undefined)} />
        ) : (
          <>
            <IconButton
              icon="bar_chart"
              label={S.sortBy}
              className={styles.sort}
              onClick={() => setSorting(true)}
            />
            {!isBeside && (
              <IconButton
                icon="sliders"
                label={S.filter}
                aria-expanded={false}
                badge={chips.length}
                onClick={() => setDraft(filter)}
              />
            )}
          </>
        )
      }
      strip={
        hasStrip(category, filter.categoryId) && (
          <CategoryStrip
            categoryId={filter.categoryId}
            onChoose={(categoryId) => choose({ ...filter, categoryId })}
          />
        )
      }
      menu={
        <FilterMenu
          filter={draft ?? filter}
          onChange={isBeside ? choose : setDraft}
          onChooseCategory={choose}
        />
      }
      menuFooter={
        <ButtonRow>
          <Button look="soft" onClick={() => choose(cleared)}>
            {S.reset}
          </Button>
          <Button onClick={() => draft && choose(draft)}>{S.apply}</Button>
        </ButtonRow>
      }
    >
      <div ref={sheet} className={styles.page}>
        <Page bar={null} padded corner={<ExpandingBottomSheet />} onRefresh={list.refresh}>
          {showCountdown && countdownDuration > 0 && heading.told.onSale && (
            <EndsIn duration={countdownDuration} className={styles.ends} />
          )}
          <FilterChips chips={chips} onChange={choose} />
          <ProductList
            list={list}
            layout={app.layout.productListLayout}
            showProgressBar={showCountdown}
            empty={
              <Empty
                icon="shopping_bag"
                title={S.noProduct}
                action={
                  chips.length > 0 && (
                    <Button look="soft" onClick={() => choose(cleared)}>
                      {S.clearFilters}
                    </Button>
                  )
                }
              />
            }
          />
        </Page>
      </div>
      <SortSheet open={isSorting} onClose={() => setSorting(false)} filter={filter} onChange={choose} />
    </Backdrop>
  )
})

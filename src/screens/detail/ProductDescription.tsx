import { observer } from 'mobx-react-lite'
import { productDetailSettings } from '@/common/config'
import { S } from '@/generated/S'
import type { Product } from '@/models/entities/Product'
import { ExpansionInfo } from '@/widgets/common/ExpansionInfo'
import { HtmlContent } from '@/widgets/common/HtmlContent'
import { AdditionalInformation } from './AdditionalInformation'
import styles from './ProductDescription.module.css'

/** What there is to read about a product. */
export const ProductDescription = observer(function ProductDescription({ product }: { product: Product }) {
  const { description, infors } = product
  const brand = infors.find(({ name }) => name === 'Brand')?.options[0]?.name
  return (
    <>
      {description && (
        <ExpansionInfo title={S.description} expand>
          <HtmlContent html={description} />
        </ExpansionInfo>
      )}
      {productDetailSettings.showBrand && brand && (
        <p className={styles.brand}>
          Brand <b>{brand}</b>
        </p>
      )}
      {infors.length > 0 && (
        <ExpansionInfo title={S.additionalInformation} expand>
          <AdditionalInformation attributes={infors} />
        </ExpansionInfo>
      )}
    </>
  )
})

import { observer } from 'mobx-react-lite'
import { productDetailSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import { HtmlContent } from '@/kit/html/HtmlContent'
import { AdditionalInformation } from './AdditionalInformation'
import styles from './ProductDescription.module.css'

/** Long description, brand and further attributes. */
export const ProductDescription = observer(function ProductDescription({ product }: { product: Product }) {
  const { description, shortDescription, infors } = product
  const brand =
    productDetailSettings.showBrand && infors.find(({ name, options }) => name === 'Brand' && options[0])
  const facts = infors.filter((attribute) => attribute !== brand)
  return (
    <>
      {description && description !== shortDescription && (
        <ExpansionInfo title={S.description} expand>
          <HtmlContent html={description} />
        </ExpansionInfo>
      )}
      {brand && (
        <p className={styles.brand}>
          {brand.name} <b>{brand.options.map(({ name }) => name).join(', ')}</b>
        </p>
      )}
      {facts.length > 0 && (
        <ExpansionInfo title={S.additionalInformation} expand>
          <AdditionalInformation attributes={facts} />
        </ExpansionInfo>
      )}
    </>
  )
})

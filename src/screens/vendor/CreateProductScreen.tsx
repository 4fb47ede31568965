import { observer } from 'mobx-react-lite'
import { useId, useState } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { ProductModel } from '@/models/ProductModel'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, useClosePage } from '@/routes'
import { Button } from '@/kit/Button'
import { required } from '@/kit/form/checks'
import { Form } from '@/kit/form/Form'
import { Select } from '@/kit/form/Select'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Page } from '@/kit/page/Page'
import styles from './CreateProductScreen.module.css'
import { OwnerPage } from './OwnerPage'
import { hasWebAddress, SelectImage } from './SelectImage'

/** The owner of a store adds a product, which the shop then publishes. */
export default observer(function CreateProductScreen() {
  return <OwnerPage title={S.createProduct}>{() => <ProductForm />}</OwnerPage>
})

const types = ['simple', 'grouped', 'external', 'variable'].map((type) => ({ value: type, label: type }))

const ProductForm = observer(function ProductForm() {
  const models = useModels()
  const { category } = models
  const [model] = useState(() => new ProductModel(models))
  const closePage = useClosePage()
  useAfterFirstLayout(() => {
    if (!category.loaded.value) void category.getCategories()
  })

  const formId = useId()
  const form = useForm({
    name: 'new-product',
    values: {
      name: '',
      categoryId: undefined as string | undefined,
      type: undefined as string | undefined,
      regularPrice: '',
      salePrice: '',
      images: [] as readonly string[],
      description: '',
    },
    checks: {
      name: required(S.productNameIsRequired),
      categoryId: required(S.categoryIsRequired),
      regularPrice: amount,
      salePrice: (sale, { regularPrice }) =>
        amount(sale) ?? (sale && toNumber(sale) >= toNumber(regularPrice) ? S.saleTooHigh : undefined),
    },
    send: ({ categoryId = '', regularPrice, salePrice, images, ...product }) =>
      model.createProduct({
        ...product,
        categoryId,
        regularPrice: toNumber(regularPrice),
        salePrice: salePrice ? toNumber(salePrice) : undefined,
        imageIds: images.filter(hasWebAddress),
      }),
    onDone: () => {
      showSnackBar(S.productWaits)
      closePage()
    },
  })

  return (
    <Page
      title={S.createProduct}
      padded
      narrow
      footer={
        <Button type="submit" size="l" form={formId} wide busy={form.isBusy}>
          {S.postProduct}
        </Button>
      }
    >
      <Form id={formId} name={form.name} className={styles.form} onSubmit={form.submit}>
        <TextField {...form.field('name')} label={S.productName} />
        <Select
          {...form.field('categoryId')}
          label={S.categories}
          options={optionsOf(category.loaded.value ?? [])}
        />
        <Select {...form.field('type')} label={S.productType} options={types} />
        <div className={styles.prices}>
          <TextField {...form.field('regularPrice')} label={S.regularPrice} inputMode="decimal" />
          <TextField {...form.field('salePrice')} label={S.salePrice} inputMode="decimal" />
        </div>
        <SelectImage images={form.values.images} onSelect={(images) => form.set('images', images)} />
        <TextField {...form.field('description')} label={S.description} lines={5} />
      </Form>
    </Page>
  )
})

/** Sub-categories stand below others with the same name, such as shoes: their parents tell them apart. */
function optionsOf(categories: readonly Category[]) {
  const names = new Map(categories.map(({ id, name }) => [id, name]))
  return categories.map(({ id, name, parent }) => ({
    value: id,
    label: [names.get(parent ?? ''), name].filter(Boolean).join(' › '),
  }))
}

/** Some keyboards have only a comma. */
const toNumber = (written: string) => Number(written.replace(',', '.'))

/** "1,200" is meant as a thousand and more, except where the shop's prices have thousandths. */
function amount(written: string): string | undefined {
  const text = written.trim()
  const isThousands = advancedSettings.DefaultCurrency.decimalDigits < 3 && /^[1-9]\d*[.,]\d{3}$/.test(text)
  return /^(\d+([.,]\d+)?)?$/.test(text) && !isThousands ? undefined : S.notAnAmount
}

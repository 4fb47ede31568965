import type { ReactNode } from 'react'
import { Form } from '@/kit/form/Form'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { PageHeading } from '@/kit/page/PageHeading'
import { ShopLogo } from '@/widgets/ShopLogo'
import styles from './AccountForm.module.css'

interface AccountFormProps {
  name?: string | undefined
  title: string
  /** Why the shopper is here, or what to do. */
  note?: ReactNode
  onSubmit: () => Promise<void>
  /** The fields and their button. */
  children: ReactNode
  /** Below the form: other ways to sign in. */
  end?: ReactNode
}

/** The page around a form for signing in, registering or resetting the password. */
export function AccountForm({ name, title, note, onSubmit, children, end }: AccountFormProps) {
  return (
    <Page bar={<AppBar />} padded>
      <div className={styles.panel}>
        <ShopLogo className={styles.logo} />
        <PageHeading className={styles.title}>{title}</PageHeading>
        {note !== undefined && <p className={styles.note}>{note}</p>}
        <Form name={name} className={styles.form} onSubmit={onSubmit}>
          {children}
        </Form>
        {end}
      </div>
    </Page>
  )
}

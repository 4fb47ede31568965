import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { useClosePage } from '@/routes'
import { Button } from '@/kit/Button'
import { all, email, required } from '@/kit/form/checks'
import { Form } from '@/kit/form/Form'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { Icon } from '@/kit/Icon'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Picture } from '@/kit/Picture'
import { OwnPage } from '@/widgets/OwnPage'
import styles from './UserUpdate.module.css'

/** The shopper changes their name, their addresses and their password. */
export default observer(function UserUpdate() {
  return <OwnPage title={S.updateUserInfor}>{(owner) => <Profile owner={owner} />}</OwnPage>
})

const Profile = observer(function Profile({ owner }: { owner: User }) {
  const { user } = useModels()
  const closePage = useClosePage()
  const { isSocial, picture } = owner
  const formId = useId()
  const form = useForm({
    name: 'profile',
    values: {
      // The id stands in for an address that the shop doesn't know.
      email: owner.email === owner.id ? '' : owner.email,
      displayName: owner.name,
      nicename: owner.nicename ?? '',
      url: owner.url ?? '',
      currentPassword: '',
      password: '',
    },
    checks: {
      email: isSocial ? () => undefined : all(required(S.emailIsRequired), email(S.invalidEmail)),
      currentPassword: (current, { password }) => (password && !current ? S.enterYourPassword : undefined),
    },
    send: user.updateUserInfo,
    refusedField,
    onDone: () => closePage(),
  })
  return (
    <Page
      bar={<AppBar transparent title={S.updateUserInfor} middle={null} />}
      footer={
        <Button type="submit" size="l" form={formId} wide busy={form.isBusy} className={styles.update}>
          {S.update}
        </Button>
      }
    >
      <header className={styles.head}>
        <div className={styles.banner}>{picture && <img src={picture} alt="" />}</div>
        <span className={styles.avatar}>
          <Picture src={picture} alt="" height="100%" fallback={<Icon name="user" size={40} />} />
        </span>
      </header>
      <Form id={formId} name={form.name} className={styles.form} onSubmit={form.submit}>
        <TextField {...form.field('email')} label={S.email} autoComplete="email" disabled={isSocial} />
        <TextField {...form.field('displayName')} label={S.displayName} autoComplete="name" />
        <TextField {...form.field('nicename')} label={S.niceName} autoComplete="nickname" />
        <TextField {...form.field('url')} label={S.url} autoComplete="url" />
        {!isSocial && (
          <>
            <TextField
              {...form.field('currentPassword')}
              label={S.currentPassword}
              autoComplete="current-password"
            />
            <TextField {...form.field('password')} label={S.newPassword} autoComplete="new-password" />
          </>
        )}
      </Form>
    </Page>
  )
})

function refusedField({ code = '' }: ShopError) {
  if (code.includes('password')) return 'currentPassword'
  return code.includes('email') ? 'email' : undefined
}

import { observer } from 'mobx-react-lite'
import { unsupportedLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { ListRow } from '@/kit/list/ListRow'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { useRequest } from '@/kit/useRequest'
import { openVendorAdmin } from '@/screens/settings/openVendorAdmin'

/** Opens the vendor's dashboard on the shop's website, which isn't translated into every language of the app. */
export const VendorAdmin = observer(function VendorAdmin({ user }: { user: User }) {
  const { app } = useModels()
  const dashboard = useRequest(() => openVendorAdmin(user))
  const open = () => {
    if (!unsupportedLanguages.includes(app.langCode)) return void dashboard.send()
    showSnackBar(S.thisFeatureDoesNotSupportTheCurrentLanguage)
  }
  return <ListRow icon="layout" title={S.vendorAdmin} onClick={open} />
})

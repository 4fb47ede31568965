import { observer } from 'mobx-react-lite'
import { unsupportedLanguages } from '@/common/languages'
import { openVendorAdmin } from '@/frameworks/vendor/openVendorAdmin'
import { S } from '@/generated/S'
import type { User } from '@/models/entities/User'
import { useModels } from '@/models/useModels'
import { ListRow } from '@/widgets/common/ListRow'
import { showSnackBar } from '@/widgets/common/showSnackBar'

/** Leads a vendor to where the store is run. The shop's own pages don't speak every language of the app. */
export const VendorAdmin = observer(function VendorAdmin({ user }: { user: User }) {
  const { app } = useModels()
  const open = () => {
    if (!unsupportedLanguages.includes(app.langCode)) return void openVendorAdmin(user)
    showSnackBar(S.thisFeatureDoesNotSupportTheCurrentLanguage)
  }
  return <ListRow icon="layout" title={S.vendorAdmin} onClick={open} />
})

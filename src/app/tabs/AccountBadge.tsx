import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { advancedSettings } from '@/common/config'
import { useModels } from '@/models/useModels'
import { lazyPart } from '@/kit/loading/lazyPart'
import { nextScreens } from '../lazyScreen'

const UnreadMessages = lazyPart(async () => (await import('@/screens/chat/UnreadMessages')).UnreadMessages)

/** How many chat messages wait for whoever is signed in. The start doesn't wait for the cloud's large library. */
export const AccountBadge = observer(function AccountBadge({
  className,
}: {
  className?: string | undefined
}) {
  const { user } = useModels()
  const [isWanted, setWanted] = useState(false)
  useEffect(() => void nextScreens().then(() => setWanted(true)), [])
  return isWanted && advancedSettings.EnableFirebase && user.loggedIn ? (
    <UnreadMessages className={className} />
  ) : null
})

import { useEffect, useState } from 'react'
import { openCloudAuth, type CloudUser } from '@/common/cloud'
import { within } from '@/common/http/within'
import type { User } from '@/entities/User'
import { askCloudUser } from '@/models/tellCloud'
import { Loaded } from '@/models/tools/Loaded'

/** The cloud may still hear of a sign-in. After this time, in milliseconds, the shopper can try again. */
const ACCOUNT_TIMEOUT = 20_000

/** Who the cloud takes the shopper for. Its `value` is `null` for nobody. */
export function useChatUser(user: User | undefined): Loaded<CloudUser | null> {
  const [account] = useState(() => new Loaded<CloudUser | null>())
  const cookie = user?.cookie
  useEffect(() => {
    account.clear()
    if (!cookie) return
    const ask = () => void account.load(async () => (await within(ACCOUNT_TIMEOUT, askCloudUser())) ?? null)
    ask()
    // Where another window signs in, the cloud hears of it later than this one of the shopper.
    const watching = openCloudAuth().then(
      (auth) => auth.watch(ask),
      () => () => {},
    )
    return () => void watching.then((stop) => stop())
  }, [account, cookie])
  return account
}

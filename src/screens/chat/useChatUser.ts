import { useEffect, useState } from 'react'
import type { CloudUser } from '@/common/cloud'
import { askCloudUser } from '@/models/tellCloud'
import { Loaded } from '@/models/tools/Loaded'
import type { User } from '@/entities/User'

/** Who the cloud takes the shopper for. Its `value` is `null` for nobody. */
export function useChatUser(user: User | undefined): Loaded<CloudUser | null> {
  const [account] = useState(() => new Loaded<CloudUser | null>())
  const cookie = user?.cookie
  useEffect(() => {
    account.clear()
    if (cookie) void account.load(async () => (await askCloudUser()) ?? null)
  }, [account, cookie])
  return account
}

/*
 * Sends operations to the demo cloud as JSON and keeps the session that says who is asking. The
 * session is read from storage for each request, so a change counts from the next one on.
 */
import { cloudSettings } from '@/common/config/services'
import { joinAddress } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { isRefusal } from '@/common/http/ShopError'
import { openStorage } from '@/common/storage'
import { record, text, type JsonRecord } from '@/common/tools/read'
import { cloudRefusal, isCloudRefusal } from '../cloudRefusal'

const storage = openStorage('demoCloud')

export const session = {
  get: async (): Promise<string | undefined> => text(await storage.get('session')),
  set: (value: string | undefined): Promise<void> => storage.set('session', value),
  watch: (listener: () => void): void => storage.watch('session', listener),
}

export const addressOf = (operation: string): string => joinAddress(cloudSettings.demoUrl, operation)

export async function headers(): Promise<Record<string, string>> {
  const kept = await session.get()
  return kept ? { Authorization: `Bearer ${kept}` } : {}
}

/** Asks the demo shop's cloud as whoever is signed in there. */
export async function ask(operation: string, body: JsonRecord = {}): Promise<JsonRecord> {
  try {
    return record(await requestJson(addressOf(operation), { method: 'POST', headers: await headers(), body }))
  } catch (error) {
    // Only known codes are reworded. Others, such as `overtaken`, pass unchanged, and the
    // transactions in `documents.ts` rely on that.
    if (isRefusal(error) && isCloudRefusal(error.code)) throw cloudRefusal(error.code, error)
    throw error
  }
}

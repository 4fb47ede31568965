/*
 * Reads, writes and watches documents in the demo cloud, with values translated on the way by
 * `writeValue` and its counterparts. Writes of every kind end in `commit`, which sends them as one
 * list. A transaction also sends the versions it has read, by which the cloud can tell that
 * somebody else was faster.
 */
import { isRefusal } from '@/common/http/ShopError'
import { pause } from '@/common/tools/pause'
import type { JsonRecord } from '@/common/tools/read'
import type { CloudDocuments, Fields } from '../Cloud'
import { ask } from './ask'
import { live } from './live'
import { readDocuments, readFields, writeValue } from './values'

/** How often a transaction is tried where others write the same documents. */
const MAX_ATTEMPTS = 8

const write = (kind: 'merge' | 'update', path: string, fields: Fields): JsonRecord => ({
  kind,
  path,
  fields: writeValue(fields),
})

const pathOfNew = (collection: string) => `${collection}/${crypto.randomUUID()}`

async function commit(writes: JsonRecord[], seen: JsonRecord = {}): Promise<void> {
  await ask('write', { writes, seen })
}

export const demoDocuments: CloudDocuments = {
  get: async (path) => readFields((await ask('read', { path }))['fields']),
  list: async (query) => readDocuments((await ask('list', { query: writeValue(query) }))['documents']),
  merge: (path, fields) => commit([write('merge', path, fields)]),
  update: (path, fields) => commit([write('update', path, fields)]),

  async add(collection, fields) {
    const path = pathOfNew(collection)
    await commit([write('merge', path, fields)])
    // Cuts off the collection and the slash: `chatRooms/7` gives `7`.
    return path.slice(collection.length + 1)
  },

  async transact(work) {
    for (let attempt = 1; ; attempt++) {
      // Both start empty on each attempt, or a rerun would send old versions and repeat earlier
      // writes.
      const seen: JsonRecord = {}
      const writes: JsonRecord[] = []
      const answer = await work({
        async get(path) {
          const { fields, version } = await ask('read', { path })
          seen[path] = version
          return readFields(fields)
        },
        // Only collected here and sent after `work` has ended, so a `get` doesn't see them.
        merge: (path, fields) => void writes.push(write('merge', path, fields)),
        add: (collection, fields) => void writes.push(write('merge', pathOfNew(collection), fields)),
      })
      try {
        await commit(writes, seen)
        return answer
      } catch (error) {
        const isOvertaken = isRefusal(error) && error.code === 'overtaken'
        // Only a conflict is worth another try. The eighth one is thrown, as is any other error at
        // once; after the third the pause is below 300 milliseconds.
        if (!isOvertaken || attempt === MAX_ATTEMPTS) throw error
        // A random pause, so that writers in conflict don't all retry at the same moment.
        await pause(Math.random() * 100 * attempt)
      }
    }
  },

  watch: (path, show, fail) => live.watch({ path }, (sent) => show(readFields(sent)), fail),
  watchList: (query, show, fail) =>
    live.watch({ query: writeValue(query) }, (sent) => show(readDocuments(sent)), fail),
}

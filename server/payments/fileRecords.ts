import { mkdir, open, readdir, readFile, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import type { PaymentRecord, Records } from './records.ts'

/** A file for each payment. It is whole at any moment, also when the power fails. */
export function fileRecords(folder: string): Records {
  const place = (id: string) => join(folder, `${id}.json`)
  return {
    async read(id) {
      try {
        return JSON.parse(await readFile(place(id), 'utf8')) as PaymentRecord
      } catch (error) {
        if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined
        throw error
      }
    },
    async write(id, record) {
      await mkdir(folder, { recursive: true })
      const draft = `${place(id)}.new`
      const file = await open(draft, 'w')
      try {
        await file.writeFile(JSON.stringify(record))
        await file.sync()
      } finally {
        await file.close()
      }
      await rename(draft, place(id))
    },
    remove: (id) => rm(place(id)),
    async ids() {
      const files = await readdir(folder).catch(() => [])
      return files.filter((name) => name.endsWith('.json')).map((name) => name.slice(0, -'.json'.length))
    },
  }
}

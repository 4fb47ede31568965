import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress } from 'node:zlib'
import type { Plugin } from 'vite'

const pack = promisify(brotliCompress)

/** Lays a packed copy beside each script and style, a seventh smaller than what web servers pack by themselves. */
export function packFiles(): Plugin {
  return {
    name: 'pack-files',
    async writeBundle({ dir = '' }, bundle) {
      if (!('index.html' in bundle)) return
      const files = Object.values(bundle).filter(({ fileName }) => /\.(js|css)$/.test(fileName))
      const write = async (file: (typeof files)[number]) => {
        const packed = await pack(file.type === 'chunk' ? file.code : file.source)
        await writeFile(join(dir, `${file.fileName}.br`), packed)
      }
      await Promise.all(files.map(write))
    },
  }
}

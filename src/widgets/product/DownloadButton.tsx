import { useState } from 'react'
import { S } from '@/messages/S'
import type { Download } from '@/entities/Download'
import { Button } from '@/kit/Button'
import { launch } from '@/kit/launch'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { Sheet } from '@/kit/overlays/Sheet'

interface DownloadButtonProps {
  files: readonly Pick<Download, 'name' | 'url'>[]
  /** Among other things, not in the place of the button that buys. */
  small?: boolean
  className?: string | undefined
}

/** Opens the file that was bought. Of several, the shopper chooses. */
export function DownloadButton({ files, small, className }: DownloadButtonProps) {
  const [isOpen, setOpen] = useState(false)
  const [first, second] = files
  if (!first) return null
  return (
    <>
      <Button
        {...(small && { size: 's', look: 'soft' })}
        icon="download"
        className={className}
        onClick={() => (second ? setOpen(true) : void launch(first.url))}
      >
        {S.download}
      </Button>
      {second && (
        <Sheet open={isOpen} onClose={() => setOpen(false)} title={S.download}>
          <ListCard>
            {files.map(({ url, name }) => (
              <ListRow
                key={url}
                icon="file_text"
                title={name}
                arrow={false}
                onClick={() => void launch(url)}
              />
            ))}
          </ListCard>
        </Sheet>
      )}
    </>
  )
}

import type { ComponentType } from 'react'
import { lazyView } from '../loading/lazyView'
import { showFailure } from '../useRequest'
import { useOverlay } from './useOverlay'

interface OverlayProps {
  open: boolean
  onClose: () => void
}

/**
 * What opens over a page. Its behaviour is heavy, and no page needs it to show, so its code comes later. If that doesn't come,
 * the overlay takes nothing of the page along: it closes again, and a notice says why.
 */
export function lazyOverlay<Props extends OverlayProps>(load: () => Promise<ComponentType<Props>>) {
  const Panel = lazyView(load, undefined, (error, { onClose }) => {
    showFailure(error)
    onClose()
  })

  function Overlay(props: Props) {
    const wanted = useOverlay(props.open, props.onClose)
    // One that hasn't come yet has nothing to show while it closes, and is asked for again when it opens.
    return wanted && (props.open || Panel.hasArrived()) && <Panel {...props} />
  }
  return Object.assign(Overlay, { fetch: Panel.fetch })
}

import { showFailure } from '../useRequest'

/** What lies over a page takes nothing of it along when its code doesn't come: it closes again, and a notice says why. */
export function closeLost(error: unknown, { onClose }: { onClose: () => void }): void {
  showFailure(error)
  onClose()
}

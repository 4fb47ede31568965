import { useEffect } from 'react'
import { useModels } from './useModels'

/** Asks for the files that the shopper has paid for, where the view shows something that may have some. */
export function useDownloads(isWanted: boolean): void {
  const { download, user } = useModels()
  const id = user.user?.id
  useEffect(() => {
    if (isWanted && id !== undefined) void download.load()
  }, [download, isWanted, id])
}

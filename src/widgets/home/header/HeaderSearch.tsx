import { openSearch } from './openSearch'
import type { HeaderSearchProps } from './readHeaderSearch'
import { safeAreaMargin } from './safeAreaMargin'
import { SearchBox } from './SearchBox'

/** Looks like a search field, and opens the search page. */
export function HeaderSearch({ text, height, padding, isSafeArea, box }: HeaderSearchProps) {
  return (
    <div style={{ height, padding, ...safeAreaMargin(isSafeArea) }}>
      <SearchBox look={box} onClick={openSearch}>
        {text}
      </SearchBox>
    </div>
  )
}

/*
 * Pushes the search page with a fade on the navigator that `useNavigator` returns, while
 * `openSearch` uses the root navigator.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { IconButton } from '@/kit/IconButton'

/** Opens the search page. */
export const SearchButton = observer(function SearchButton() {
  const navigator = useNavigator()
  return (
    <IconButton
      icon="search"
      label={S.search}
      onClick={() => void navigator.pushNamed('/home-search', {}, { style: 'fade' })}
    />
  )
})

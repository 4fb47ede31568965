import { number, text } from '@/common/tools/read'
import { rootNavigator } from '@/routes'
import type { SectionProps } from '../DynamicLayout'
import { keepsClear } from './keepsClear'
import { SearchBox } from './SearchBox'

/** Looks like a search field and leads to the search page. */
export function HeaderSearch({ config }: SectionProps) {
  return (
    <div
      style={{
        height: number(config.height) ?? 85,
        padding: number(config.padding) ?? 20,
        ...keepsClear(config),
      }}
    >
      <SearchBox
        config={config}
        onClick={() => void rootNavigator.pushNamed('/home-search', {}, { style: 'fade' })}
      >
        {text(config.text)}
      </SearchBox>
    </div>
  )
}

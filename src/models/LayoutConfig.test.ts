import { expect, test, vi } from 'vitest'
import { readLayoutConfig } from './LayoutConfig'

test.each([
  ['MainColor', 'purple', '#0E7C7B'],
  ['ColorTabbar', '#fff', '#0E7C7B'],
  ['ProductListLayout', 'grid', 'columns, card'],
  ['ProductDetail', 'fullSize', 'fullSizeImageType'],
])('whoever writes a layout learns what "%s" can be instead of %s', (key, value, choice) => {
  const told = vi.spyOn(console, 'error').mockReturnValue()
  readLayoutConfig({ Setting: { [key]: value }, TabBar: [{}] })
  expect(told.mock.calls.join()).toMatch(new RegExp(`"${key}".*${choice}.*: ${value}`))
  told.mockClear()
  const good = {
    MainColor: '0E7C7B',
    ColorTabbar: '',
    ProductListLayout: 'pinterest',
    ProductDetail: 'simpleType',
  }
  readLayoutConfig({ Setting: good, TabBar: [{}] })
  expect(told).not.toHaveBeenCalled()
})

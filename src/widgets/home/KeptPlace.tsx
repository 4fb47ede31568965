import { Component, type ReactNode, type RefObject } from 'react'
import { shift } from '@/common/tools/idle'

interface Props {
  readonly home: RefObject<HTMLElement | null>
  readonly appConfig: unknown
  readonly children: ReactNode
}

type Place = readonly [section: Element, top: number]

/**
 * Keeps the sections that the shopper sees where they are when the owner has put others above them. Browsers see to that by
 * themselves, but Safari only from version 27 on. Only a class can look at the page right before it changes.
 */
export class KeptPlace extends Component<Props> {
  override getSnapshotBeforeUpdate({ appConfig }: Props): readonly Place[] {
    const scroller = this.#scroller
    if (appConfig === this.props.appConfig || !scroller?.scrollTop) return []
    if (CSS.supports('overflow-anchor', 'auto')) return []
    const { top } = scroller.getBoundingClientRect()
    return [...scroller.querySelectorAll('[data-layout]')]
      .map((section) => [section, section.getBoundingClientRect()] as const)
      .filter(([, box]) => box.bottom > top)
      .map(([section, box]) => [section, box.top])
  }

  override componentDidUpdate(_: Props, __: unknown, places: readonly Place[]) {
    const kept = places.find(([section]) => section.isConnected)
    if (kept) shift(this.#scroller!, kept[0].getBoundingClientRect().top - kept[1])
  }

  override render() {
    return this.props.children
  }

  get #scroller() {
    return this.props.home.current?.querySelector('[data-scroller]')
  }
}

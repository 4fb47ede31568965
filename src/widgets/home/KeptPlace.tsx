import { Component, type ReactNode, type RefObject } from 'react'
import { shift } from '@/common/tools/idle'

interface Props {
  readonly home: RefObject<HTMLElement | null>
  readonly appConfig: unknown
  readonly children: ReactNode
}

type Place = readonly [part: Element, top: number]

/**
 * Keeps what the shopper sees of the sections where it is when the owner has put others above them. Browsers see to that by
 * themselves, but Safari only from version 27 on, and Chromium not where a section is the first below the headers, or was:
 * its padding changes. Only a class can look at the page right before it changes.
 */
export class KeptPlace extends Component<Props> {
  override getSnapshotBeforeUpdate({ appConfig }: Props): readonly Place[] {
    const scroller = this.#scroller
    if (appConfig === this.props.appConfig || !scroller?.scrollTop) return []
    const { top } = scroller.getBoundingClientRect()
    return [...scroller.querySelectorAll('[data-layout] > *')]
      .map((part) => [part, part.getBoundingClientRect()] as const)
      .filter(([, box]) => box.bottom > top)
      .map(([part, box]) => [part, box.top])
  }

  override componentDidUpdate(_: Props, __: unknown, places: readonly Place[]) {
    const kept = places.find(([part]) => part.isConnected)
    if (kept) shift(this.#scroller!, kept[0].getBoundingClientRect().top - kept[1])
  }

  override render() {
    return this.props.children
  }

  get #scroller() {
    return this.props.home.current?.querySelector('[data-scroller]')
  }
}

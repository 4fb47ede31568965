import type { ReactNode } from 'react'
import type { CardType } from './cardType'

/** As wide as it has room for, whatever the font. */
const word = (text: string, width: number, style: object) => (
  <text x={60 - width} y="27" textLength={width} lengthAdjust="spacingAndGlyphs" fill="#fff" {...style}>
    {text}
  </text>
)

const signs: Readonly<Partial<Record<CardType, ReactNode>>> = {
  visa: word('VISA', 56, { fontSize: 24, fontWeight: 800, fontStyle: 'italic' }),
  americanExpress: word('AMEX', 56, { fontSize: 19, fontWeight: 800 }),
  discover: word('DISCOVER', 60, { fontSize: 13, fontWeight: 700 }),
  mastercard: (
    <>
      <circle cx="32" cy="18" r="14" fill="#eb001b" />
      <circle cx="46" cy="18" r="14" fill="#f79e1b" fillOpacity="0.88" />
    </>
  ),
}

/** The sign of a card's brand; an empty place as long as nobody knows it. */
export function CardBrand({ type }: { type: CardType }) {
  return (
    <svg viewBox="0 0 60 36" width="60" height="36" aria-hidden="true">
      {signs[type]}
    </svg>
  )
}

/** Countries whose addresses have no postcode. */
export const withoutPostcodes: ReadonlySet<string> = new Set(
  'AE AG AO AW BF BI BJ BO BS BW BZ CD CF CG CI CK CM DJ DM ER FJ GA GD GM GQ GY HK JM KI KM KN KP LC LY ML MO MR MW NR NU QA RW SB SC SL SR ST SY TD TG TK TL TO TT TV UG VU WS YE ZW'.split(
    ' ',
  ),
)

/** Countries whose addresses need no state. Some have states to choose from all the same. */
export const withoutStates: ReadonlySet<string> = new Set(
  'AE AF AT AX BA BE BG BH BI BW BZ CH CW CY CZ DE DK EE ET FI FR GB GF GG GP GR HU IL IM IS KR KW LB LI LK LU LV MF MQ MT NL NO NZ PL PR PT RE RS RW SE SG SI SK VN YT'.split(
    ' ',
  ),
)

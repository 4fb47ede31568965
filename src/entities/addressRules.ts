/** Countries whose addresses need no postcode. Some have one all the same. */
export const withoutPostcodes: ReadonlySet<string> = new Set(
  'AE AO BD BH BO BS BW BZ CL CO CW GH GT HK JM KN MZ NG NP SR ST UG VN WS ZW'.split(' '),
)

/** Countries whose addresses need no state. Some have states to choose from all the same. */
export const withoutStates: ReadonlySet<string> = new Set(
  'AE AF AT AX BA BE BG BH BI BW BZ CH CW CY CZ DE DK EE ET FI FR GB GF GG GP GR HU IL IM IS KR KW LB LI LK LU LV MF MQ MT NL NO NZ PL PR PT RE RS RW SE SG SI SK VN YT'.split(
    ' ',
  ),
)

/*
 * Turns short lines of text into the pictures of a hashtag, each with a code, a name, its words
 * and a picture path. A line is split at its bars; thing, colour, wall and props go to `shotPath`,
 * and the name and words are passed on as they are.
 */
import { shotPath } from './pictures/paths.ts'

interface HashtagPicture {
  /** Its page goes by this code. */
  code: string
  by: string
  words: string
  /** The path of the picture. */
  picture: string
}

/** What customers show of their mornings: who, the thing, its colour, the wall, what stands beside it, the words. */
const shots = [
  'mara|teapot|teal|butter|croissant teacup|First the tea, then the world.',
  'jonas.w|plant||sage|candle book|Third new leaf. I’m not crying.',
  'ines|radio||peach|coffee plant|Old songs, older coffee pot.',
  'theo_b|bicycle||sky|plant basket|Took the long way to the bakery.',
  'lotte|croissant||blush|coffee honey|Breakfast for one, portions for two.',
  'kaya|notebook|plum|lilac|pen teacup|Morning pages, evening spelling.',
  'emil|couch|navy|mist|plant books|Sat down for a minute at nine. It is eleven.',
  'nora|herb||mint|lemon tumbler|The balcony has opened.',
  'sam.oh|headphones|coral|rose|vinyl coffee|Side A.',
  'ada|candle||clay|books yarn|It was still dark, so it counts.',
  'pelle|camera||sand|map coffee|No plan, just film.',
  'yuki|basket||sage|orange bread|The market was worth it.',
  'rosa|cactus||peach|glasses book|We both need little water.',
  'finn|guitar||butter|coffee plant|Sorry, neighbours.',
  'mila|pancakes||sky|honey blueberries|Sunday, stacked.',
  'otto|clock||stone|plant teacup|It is always ten past slow.',
]

export const hashtagPictures: readonly HashtagPicture[] = shots.map((shot, index) => {
  const [by = '', thing = '', dye, tone = '', props = '', words = ''] = shot.split('|')
  // The code follows from the place in the list: the first is 11 * 7919 = 87109, hence `Cq87109x`.
  // A shot put in the middle changes the codes of those after it. An empty colour, as in the
  // plant's line, is handed on as undefined.
  return {
    code: `Cq${(index + 11) * 7919}x`,
    by,
    words,
    picture: shotPath(thing, dye || undefined, tone, 'scene', props.split(' ')),
  }
})

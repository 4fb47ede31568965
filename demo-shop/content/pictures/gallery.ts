/*
 * Turns the name of a picture into an SVG string by looking the name up in fixed tables of scenes,
 * stores, categories and faces. Wide and tall scenes go through drawNamed and categories through
 * drawCategory, both ending in drawScene, while icons and store logos share drawSign, and
 * portraits are composed straight on a Canvas. Names without an entry give undefined, except for
 * people, who get a face worked out from the letters. The tables refer to one another and to the
 * tones, objects and dyes of other modules by plain string keys, so renaming a key means changing
 * its users too.
 */
import { speaking } from '../layout/words.ts'
import { Canvas } from './Canvas.ts'
import { entry } from './paths.ts'
import { drawScene } from './scenes.ts'
import { hsl, tones } from './tones.ts'

/**
 * Things are parted by spaces, and a slash adds a dye: "couch/teal plant" is a teal couch and a
 * plant in its own colours. Their order matters, because drawScene gives the first thing the first
 * place of the arrangement and drops those for which no place is left.
 */
type Scene = readonly [arrangement: string, tone: string, things: string]

/** The wide pictures of banners, stores and blog posts. */
const scenes: Record<string, Scene> = {
  sneakers: ['steps', 'sky', 'sneaker/white sneaker/coral sneaker/navy football'],
  living: ['room', 'sand', 'couch/teal plant amphora books teacup'],
  summer: ['podium', 'butter', 'sunhat sunglasses flipflop orange camera'],
  music: ['niches', 'lilac', 'guitar/red headphones/white radio vinyl mic'],
  tea: ['still', 'peach', 'teapot/white shortcake teacup lemon honey'],
  plants: ['niches', 'sage', 'plant cactus hibiscus seedling bucket'],
  travel: ['podium', 'mist', 'suitcase/blue backpack/olive camera map sunglasses'],
  gifts: ['podium', 'rose', 'present teddy bouquet chocolate lipstick/red'],
  camping: ['still', 'sage', 'tent telescope hikingboot torch compass'],
  play: ['steps', 'blush', 'teddy train dolls dice'],
  office: ['still', 'mist', 'laptop plant headphones/black notebook fountainpen'],
  workshop: ['podium', 'clay', 'toolbox saw hammer screwdriver wrench'],
  pantry: ['podium', 'butter', 'honey cheese baguette olive grapes'],
  harbour: ['podium', 'lagoon', 'sailboat snorkel ringbuoy shell sunglasses'],
  wardrobe: ['niches', 'stone', 'dress/navy coat handbag/tan heel/red sunglasses'],
  kitchen: ['still', 'mint', 'pot pan teapot/red lemon salt'],
  reading: ['still', 'lilac', 'books candle teacup glasses pear'],
  picnic: ['podium', 'mint', 'basket cherries baguette strawberry cheese'],
  cycling: ['room', 'blush', 'bicycle/coral tree basket sunflower apple'],
  morning: ['niches', 'sky', 'alarm/white coffee croissant orange soap'],
  night: ['podium', 'night', 'telescope tent lantern rock shell'],
  studio: ['podium', 'peach', 'palette brush frame pencil feather'],
  chair: ['podium', 'clay', 'chair/tan saw plant hammer wood'],
  beauty: ['podium', 'blush', 'lotion/salmon soap lipstick/red rose comb'],
}

/** What some banners say, in the language at the end of their name: "summer_de". */
const headlines: Record<string, string> = {
  sneakers: 'Run before breakfast',
  living: 'Stay in tonight',
  summer: 'Summer is packed',
  tea: 'Time for tea',
  music: 'Play it loud',
  gifts: 'Give something',
  pantry: 'Bread, honey, no hurry',
  camping: 'Sleep outside',
  harbour: 'On the water',
  reading: 'One more chapter',
}

/**
 * The banner is a key of `scenes`, whereas tone and sign serve the logo alone.
 */
const stores: Record<string, { banner: string; tone: string; sign: string }> = {
  'the-green-corner': { banner: 'plants', tone: 'sage', sign: 'plant' },
  'north-bench': { banner: 'workshop', tone: 'clay', sign: 'chair' },
  'second-sound': { banner: 'music', tone: 'lilac', sign: 'guitar' },
  'pantry-no-8': { banner: 'pantry', tone: 'butter', sign: 'honey' },
  'salt-and-sail': { banner: 'harbour', tone: 'lagoon', sign: 'sailboat' },
}

/** Wall and things of each category; the first thing is also its icon. */
const categories: Record<string, readonly [tone: string, things: string]> = {
  clothing: ['stone', 'dress/teal tshirt/white coat'],
  'shirts-tops': ['sand', 'tshirt/navy blouse/beige shirt'],
  'dresses-skirts': ['rose', 'dress/coral kimono sari'],
  'trousers-shorts': ['mist', 'jeans shorts/olive jeans/black'],
  'coats-knitwear': ['clay', 'coat scarf/red gloves/plum'],
  swimwear: ['mint', 'swimsuit/coral shorts/teal bikini'],
  shoes: ['sky', 'sneaker/white boot/yellow loafer'],
  sneakers: ['sky', 'sneaker/coral sneaker/navy sneaker/white'],
  boots: ['butter', 'hikingboot boot/red boot/navy'],
  'sandals-flats': ['peach', 'sandal flipflop flat/maroon'],
  'bags-travel': ['sand', 'suitcase/teal handbag backpack/olive'],
  backpacks: ['sage', 'backpack/olive backpack/pink backpack/navy'],
  handbags: ['peach', 'handbag purse/maroon pouch'],
  luggage: ['mist', 'suitcase/blue briefcase pouch'],
  accessories: ['lilac', 'sunglasses watch/navy umbrella'],
  'watches-jewellery': ['mist', 'watch/navy ring beads'],
  eyewear: ['sand', 'sunglasses glasses sunglasses/chocolate'],
  'hats-scarves': ['butter', 'sunhat cap/teal scarf/plum'],
  'home-living': ['sand', 'couch/teal plant chair'],
  furniture: ['sand', 'chair/tan couch/navy mirror'],
  lighting: ['butter', 'bulb candle lantern'],
  decor: ['peach', 'amphora clock frame'],
  plants: ['sage', 'plant cactus tulip/pink'],
  'house-plants': ['mist', 'plant hyacinth herb'],
  'leafy-plants': ['sage', 'palm plant palm'],
  cacti: ['butter', 'cactus cactus rock'],
  'cut-flowers': ['blush', 'bouquet rose sunflower'],
  'garden-balcony': ['sky', 'hibiscus seedling bucket'],
  bath: ['mint', 'bathtub soap sponge'],
  workshop: ['clay', 'toolbox hammer saw'],
  'hand-tools': ['sand', 'hammer wrench screwdriver'],
  kitchen: ['peach', 'teapot/red pot pan'],
  cookware: ['sand', 'pot pan skillet'],
  tableware: ['mint', 'teapot/white teacup plate'],
  electronics: ['mist', 'headphones/white camera laptop'],
  audio: ['lilac', 'headphones/navy radio studiomic'],
  cameras: ['clay', 'camera cinecamera flashcamera'],
  computers: ['sky', 'laptop keyboard phone'],
  gaming: ['lilac', 'gamepad/navy joystick gamepad/coral'],
  beauty: ['blush', 'lotion/salmon lipstick/red soap'],
  'toys-games': ['peach', 'teddy train dolls'],
  'for-little-ones': ['rose', 'teddy dolls abacus'],
  'games-puzzles': ['mint', 'chess dice puzzle'],
  'sports-outdoors': ['mint', 'basketball tennis bicycle/teal'],
  'ball-sports': ['sage', 'football tennis basketball'],
  camping: ['sage', 'tent compass torch'],
  'water-wheels': ['sky', 'bicycle/coral snorkel skateboard'],
  'books-stationery': ['lilac', 'books notebook fountainpen'],
  music: ['butter', 'guitar/red violin drum'],
  'food-drink': ['butter', 'honey cheese croissant'],
  'gifts-experiences': ['rose', 'present bouquet sailboat'],
}

/** Those whom one meets in the shop; anybody else gets one of these faces by their name. */
const faces: Record<string, string> = {
  alex: '1f9d1-1f3fc',
  mara: '1f469-1f3fb',
  idris: '1f468-1f3ff',
  noor: '1f9d5-1f3fd',
  tomas: '1f9d4-1f3fd',
  keanu: '1f468-1f3fe',
  amal: '1f469-1f3fe',
  jonas: '1f471-1f3fc',
  ines: '1f475-1f3fc',
}

/**
 * With 1200 by 600, half the width equals the height, so drawScene counts in units of 600. A
 * headline shrinks that to 0.68, which is 408, and moves the things aside for the words. Stores
 * use this too, with a bare scene name and therefore without words.
 */
export function drawBanner(name: string): string | undefined {
  return drawNamed(name, 1200, 600)
}

/** Its neighbours show beside it. */
export function drawSlide(name: string): string | undefined {
  // Half of 1020 is less than the height, so the unit is 510 here and the same scene stands a
  // little smaller than on a banner.
  return drawNamed(name, 1020, 600)
}

/** Two of them stand side by side. */
export function drawTileBanner(name: string): string | undefined {
  // The 'tile' arrangement replaces the scene's own and has three places, so "sneakers" shows its
  // three sneakers and leaves out the football. As the picture is higher than wide, words go above
  // the things and don't shrink them.
  return drawNamed(name, 640, 720, 'tile')
}

export function drawHeader(name: string): string | undefined {
  return drawNamed(name, 1200, 675)
}

/**
 * Upright like the tile banners, with a unit of 360, half the width. The 'story' arrangement also
 * has three places, so later things of a scene don't appear.
 */
export function drawStory(name: string): string | undefined {
  return drawNamed(name, 720, 1280, 'story')
}

/**
 * Shared by all scene pictures. The name is cut at underscores into slug and language, and further
 * parts are ignored; `arranged` overrides the arrangement in the table.
 */
function drawNamed(name: string, width: number, height: number, arranged?: string): string | undefined {
  const [slug = '', language] = name.split('_')
  // The empty array lets an unknown slug fall through to the check below instead of failing while
  // it is taken apart.
  const [arrangement, tone, things] = entry(scenes, slug) ?? []
  if (!arrangement || !tone || !things) return undefined
  // Words need both a language and a headline. "summer" has no language and "plants_de" has no
  // headline, so both are drawn without words, and their things keep the middle and their full
  // size.
  const headline = language ? entry(headlines, slug) : undefined
  const words = headline && language ? speaking(language)(headline) : undefined
  return drawScene(width, height, { arrangement: arranged ?? arrangement, tone, things, words })
}

/**
 * The 'shelf' has three places, so a fourth thing would not show. At this size the hero stands at
 * x 600 and the others 444 to either side, 0.74 of the unit of 600.
 */
export function drawCategory(name: string): string | undefined {
  const [tone, things] = entry(categories, name) ?? []
  return tone && things ? drawScene(1200, 600, { arrangement: 'shelf', tone, things }) : undefined
}

/** A round sign with the first thing of a category, which looks over the edge a little. */
export function drawIcon(name: string): string | undefined {
  const category = entry(categories, name)
  if (!category) return undefined
  const [tone, things] = category
  // For "clothing" the first piece is "dress/teal", which gives the thing "dress" and the dye
  // "teal". Without a slash the dye is undefined and the thing keeps its own colours.
  const [thing = '', dye] = (things.split(' ')[0] ?? '').split('/')
  return drawSign(tone, thing, dye)
}

export function drawStore(name: string): string | undefined {
  // The slug may hold hyphens itself, since only the last part is split off: "salt-and-sail-logo"
  // gives "salt-and-sail" and "logo". A name with another ending leaves the slug empty, which
  // finds no store.
  const [, slug = '', part] = /^(.+)-(banner|logo)$/.exec(name) ?? []
  const store = entry(stores, slug)
  if (!store) return undefined
  return part === 'banner' ? drawBanner(store.banner) : drawSign(store.tone, store.sign, undefined, sheet)
}

/**
 * Both grounds are left open on purpose: drawSign adds the fill and closes the tag. The disc stops
 * 2 short of each edge, while the sheet fills the whole square.
 */
const disc = '<circle cx="120" cy="120" r="118"'
const sheet = '<path d="M0 0h240v240H0z"'

/**
 * Draws icons on a disc and store logos on a sheet. The thing must be a key of `objects` and the
 * dye, if given, a known dye or pattern, or the canvas throws.
 */
function drawSign(tone: string, thing: string, dye?: string, ground = disc): string {
  const canvas = new Canvas(240, 240)
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const fill = canvas.gradient('disc', [
    [0, hsl(hue, saturation, lightness + 2)],
    [1, hsl(hue, saturation + 6, lightness - 9)],
  ])
  // The ground has to be added before the thing, because SVG paints in the order of the markup and
  // would otherwise cover it.
  canvas.add(`${ground} fill="${fill}"/>`)
  canvas.place(thing, { x: 120, floor: 192, size: 142, dye })
  return canvas.toString()
}

/** A friendly face for any name, always the same one. */
export function drawPerson(name: string): string {
  // Starts at 7 and takes in one letter after another, so the order of letters counts. For "a"
  // this is 7 * 31 + 97 = 314; 314 % 6 is 2, which picks "sky", and 314 % 9 is 8, the last face.
  const sum = [...name.toLowerCase()].reduce((total, letter) => total * 31 + letter.charCodeAt(0), 7)
  // The 6 is the length of this list; a tone added at the end would not be picked until the
  // divisor grows with it.
  const tone = ['mint', 'peach', 'sky', 'lilac', 'butter', 'sage'][sum % 6] ?? 'mint'
  const [hue, saturation, lightness] = tones[tone] ?? [38, 16, 91]
  const canvas = new Canvas(240, 240)
  const fill = canvas.gradient('wall', [
    [0, hsl(hue, saturation, lightness)],
    [1, hsl(hue, saturation + 6, lightness - 12)],
  ])
  canvas.add(`<path fill="${fill}" d="M0 0h240v240H0z"/>`)
  // The number of faces is the divisor below, so adding or removing one gives many unlisted names
  // another face, and reordering them does too.
  const known = Object.values(faces)
  // A listed name gets its own face, though its wall still comes from the sum. The portrait spans
  // x 25 to 215 and y 50 to 240, so that the shoulders end at the lower edge.
  canvas.portrait(entry(faces, name) ?? known[sum % known.length] ?? '', 120, 240, 190)
  return canvas.toString()
}

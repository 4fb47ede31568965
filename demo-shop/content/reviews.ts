import { inDays } from './days.ts'
import { productId } from './products/index.ts'
import { slugOf } from './slugOf.ts'
import type { Review } from './types.ts'
import { typeset } from './typeset.ts'

/** Stars, who, and what they say, by product. */
const written: Record<string, [rating: number, author: string, text: string][]> = {
  'everyday-tee': [
    [
      5,
      'Mila Novak',
      'Washed it fourteen times, and it still looks like the picture. The SM size is genius, finally no crop tops for tall people.',
    ],
    [5, 'Yusuf Demir', 'Bought one. Went back for four.'],
    [4, 'Bea Lindholm', 'Lovely cotton. The white one is a little see-through in bright sun.'],
    [5, 'Sam Whitlock', 'The collar really does stay flat.'],
    [3, 'Olga Petrenko', 'Good shirt, but olive in S has been sold out for weeks.'],
  ],
  'boardwalk-linen-shirt': [
    [
      5,
      'Camille Roux',
      'Creases beautifully, as promised. I wore it three days in a row in Crete and nobody said a word.',
    ],
    [4, 'Dana Iliescu', 'Sleeves are a bit long on me, but rolled up it is perfect.'],
  ],
  'harbour-dress': [
    [5, 'Leila Aziz', 'POCKETS. And they hold a whole paperback.'],
    [5, 'Hanna Berg', 'I danced until four and the skirt danced with me.'],
    [4, 'Rosa Marín', 'Took nine days to arrive, worth every one of them.'],
  ],
  'ferry-coat': [
    [5, 'Piotr Zielinski', 'Heavy rain, two hours, dry shirt.'],
    [4, 'Anouk de Vries', 'Beautiful, warm, and a bit wide in the shoulders. Take the smaller size.'],
  ],
  'ridge-runner': [
    [5, 'Chen Wei', 'I am a nurse too. Twelve-hour shifts, no sore feet. Thank your colleague for me.'],
    [5, 'Marta Kowalska', 'Ran my first ten kilometres in them. They did most of the work.'],
    [4, 'Ben Achterberg', 'Great shoe. The laces come undone on long downhills.'],
    [2, 'Greg Tully', 'Half a size too small for me. The exchange was quick, though.'],
  ],
  'school-run-backpack': [
    [
      5,
      'Fatima Noor',
      'My daughter threw it down the stairs on the first day. Nothing happened, except to the stairs.',
    ],
    [5, 'Lars Holm', 'You really can find a pen in there.'],
  ],
  'cabin-case-38': [
    [5, 'Priya Nair', 'Fits every airline so far, also the mean ones.'],
    [4, 'Tom Beckett', 'The wheels are wonderful. The handle could be three centimetres longer.'],
  ],
  'kitchen-chair-no-2': [
    [5, 'Elif Kaya', 'We have six now. People stay too long.'],
    [5, 'Jakob Stein', 'One joint came loose after the move. Idris glued it and we talked about bread.'],
  ],
  'rubber-fig-in-terracotta': [
    [5, 'Nadia Haddad', 'I have killed every plant before this one. It has three new leaves.'],
    [5, 'Oskar Lund', 'Came in a box with holes and a letter on how to say hello.'],
    [4, 'Grace Obi', 'A leaf was bent on arrival. It has forgiven us.'],
  ],
  'market-bouquet': [
    [5, 'Victor Hale', 'My mother cried. In the good way.'],
    [5, 'Aiko Tanaka', 'Different every time, and always right.'],
  ],
  'enamel-teapot': [
    [5, 'Rosalind Page', 'It doesn’t drip. I have waited thirty years for this sentence.'],
    [5, 'Karim Saleh', 'The red is deeper than on my screen, and I like it better.'],
    [4, 'Julie Martin', 'Handle gets warm on the stove. Otherwise perfect.'],
  ],
  'blossom-honey': [
    [5, 'Peter Novotny', 'Breakfast takes longer now.'],
    [5, 'Sofia Conti', 'My jar was filled by Tomas in week 31. Thank you, Tomas.'],
  ],
  'studio-headphones-sh-1': [
    [5, 'Ravi Menon', 'Changed the pads myself after a year. Four screws, as they say.'],
    [5, 'Clara Voss', 'I heard a breath in a song that I have known since I was twelve.'],
    [4, 'Dmitri Orlov', 'Wonderful sound. The app is missing, and then I noticed that I don’t need one.'],
    [3, 'Abby Long', 'Too tight for my big head, but the band got softer.'],
  ],
  'rangefinder-camera-r2': [
    [5, 'Mateo Silva', 'No screen! My children look at me now, and not at the camera.'],
    [4, 'Ingrid Dahl', 'Expensive, yes. I also take fewer photos and keep all of them.'],
  ],
  'bruno-the-bear': [
    [5, 'Anna Keller', 'He has been washed, lost, found and washed again. Still the boss.'],
    [5, 'Hamad Al Suwaidi', 'For my newborn niece. Her grandfather wants one as well.'],
    [5, 'Lucy Grant', 'The name on the paw is so neatly done.'],
  ],
  'city-bicycle-ella': [
    [5, 'Femke Jansen', 'I am Dutch. It is a proper bicycle.'],
    [4, 'Andre Costa', 'Heavy on stairs, light on the road.'],
  ],
  'electric-guitar-vesper': [
    [5, 'Joel Stern', 'The note in my case said "Blue Moon, twice". I nearly cried.'],
  ],
  'hand-lotion-fig-leaf': [
    [5, 'Maya Cohen', 'Smells like the holiday that I should have taken.'],
    [4, 'Irene Fuchs', 'Great lotion, and the refill is half the price. More of this, please.'],
  ],
  'pocket-notebook': [[5, 'Theo Baxter', 'My fountain pen and it are very happy together.']],
  'carbon-steel-pan': [
    [5, 'Luca Ferri', 'The first three eggs were a disaster. The fourth was art.'],
    [4, 'Hye-jin Park', 'Follow the instructions and be patient.'],
  ],
  'two-person-tent-lee-side': [
    [5, 'Sven Aas', 'Stood through a storm on Lofoten. I slept better than at home.'],
  ],
  'riviera-sunglasses': [[5, 'Zara Malik', 'I sat on them. They bent them back, for free, the same day.']],
}

export const reviews: Review[] = Object.entries(written)
  .flatMap(([slug, entries]) => entries.map((entry) => ({ product: productId(slug), entry })))
  .map(({ product, entry: [rating, author, text] }, index) => ({
    id: 8001 + index,
    product,
    author,
    email: `${slugOf(author)}@mail.example`,
    rating,
    text: typeset(text),
    date: inDays(-3 - ((index * 17) % 290)),
    verified: index % 6 !== 5,
  }))

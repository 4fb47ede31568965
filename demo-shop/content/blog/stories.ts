/*
 * Supplies the blog's tales of people and places as drafts, the counterpart of `knowHow.ts`.
 * `posts.ts` maps over them, gives them category 51 and mixes them by date with the practical
 * advice. A draft carries no id or date, because both come from its position; whoever reorders the
 * list also changes which post has which id.
 */
import type { PostDraft } from './posts.ts'

/**
 * Two entries show what may be missing: the one about opening the doors has no author, and the one
 * in defence of doing one thing has no picture. Keep them so, as they are the posts here that
 * exercise those cases. The sailing story has two entities in its title, which `post` cuts from
 * the slug: `slugOf` receives "Salt", two spaces, then "Sail: the old cutters second life". A
 * picture may serve twice, as `gifts` does here and in `knowHow.ts`; both posts then name the same
 * path. Inside the backticks, a backtick or a dollar sign before a brace would need a backslash.
 */
export const stories: PostDraft[] = [
  {
    title: 'A morning at North Bench',
    author: 22,
    tags: [61],
    picture: 'chair',
    excerpt:
      'Idris and Paul make one chair a day. We watched, swept the floor and learned why there is no screw in it.',
    content: `<p>The workshop opens at seven, but the kettle has been on since six. Idris Okafor believes that wood should be greeted slowly. He walks along the rack, knocks on a plank here and there, and listens.</p>
<p>"This one wants to be a seat," he says. We nod as if we had heard it too.</p>
<h2>One chair a day</h2>
<p>It could be more. There are machines for that, and North Bench owns two of them, for the boring cuts. But the seat is hollowed by hand with a round plane, and it takes as long as it takes. About an hour, if the radio is good.</p>
<blockquote><p>People think that we sell furniture. We sell the evenings that happen on it.</p></blockquote>
<p>The joints are tapered wedges. When the chair is used, they get tighter. That's why there is no screw in it, and why your grandchildren will argue about who gets it.</p>
<p>Before we left, Paul handed each of us a broom. "Everyone who watches, sweeps." It seemed fair.</p>`,
  },
  {
    title: 'The woman who remembers every plant',
    author: 23,
    tags: [61, 62],
    picture: 'plants',
    excerpt: 'Mara Lindqvist knows where most of her plants live now. Some of them send postcards.',
    content: `<p>On the wall behind the till of The Green Corner hang forty-one postcards. They come from people who bought a plant and want Mara to know that it is doing well. One is from a rubber fig in Reykjavík.</p>
<p>"They write in the plant's name," she says. "I answer the same way."</p>
<p>She started with a balcony and three tomato plants. When the neighbours began to knock, she rented the old pump house by the creek. There is no heating; the plants that grow up here are tougher than their cousins from the greenhouse, and forgive more.</p>
<h2>Her three rules</h2>
<ol><li>Water less than you want to.</li><li>Turn the pot a little every Sunday.</li><li>If it looks unhappy, move it, not your furniture.</li></ol>
<p>Her own favourite isn't for sale. It is a crooked cactus called Bernd.</p>`,
  },
  {
    title: 'Salt &amp; Sail: the old cutter&#8217;s second life',
    author: 22,
    tags: [63, 61],
    picture: 'harbour',
    excerpt: 'She lay in the mud for eleven years. Now she takes six people out to look at the water.',
    content: `<p>Keanu Perera found her by accident, or the other way round: he stepped on her. She was lying under a tarpaulin and a good layer of mud, forty feet of larch and oak, built to catch mackerel.</p>
<p>It took two winters. Friends came with ropes, soup and opinions. A third of the planks are new, the mast comes from a church tower, and the skipper's seat is from a bus.</p>
<p>"She isn't fast," he says. "But nobody has ever wanted to get off."</p>
<p>You can book a day on board in the shop. Bring a jumper, even in July.</p>`,
  },
  {
    title: 'How a bear is made',
    author: 23,
    tags: [61],
    picture: 'play',
    excerpt: 'Eleven pieces of cloth, one handful of corn, and a test that no other toy has to pass.',
    content: `<p>Bruno begins as eleven flat pieces. They look like a map of small countries. Then Teresa sits down, and forty minutes later somebody looks at you.</p>
<p>The eyes come last, because once they are on, she says, it feels rude to pull his ear through a machine.</p>
<p>Every bear is then hugged by somebody from the next room. If that person smiles, he passes. Two have failed so far. They live in the office now and have names as well.</p>`,
  },
  {
    title: 'Eight families, one pantry',
    author: 21,
    tags: [61],
    picture: 'pantry',
    excerpt: 'What happens when a beekeeper, a baker and a retired chemist share a kitchen.',
    content: `<p>Pantry No. 8 isn't a brand. It's a rota. It hangs beside the fridge and says who may use the big stove when.</p>
<p>On Mondays the Velez family fills honey. On Tuesdays it smells of cookies, and on Wednesdays of lemons, because Mrs Haddad cracks olives with a stone from her own garden. The chemist makes the chocolate. He keeps a notebook, and we aren't allowed to read it.</p>
<p>All eight names are on every jar. "If it isn't good," says Tomas Velez, "you know whom to call."</p>`,
  },
  {
    title: 'Nineteen years of soup',
    author: 21,
    tags: [],
    picture: 'reading',
    excerpt: 'A talk with Hanna Quist about lighthouses, loneliness and the correct number of onions.',
    content: `<p><strong>You kept the light on Skerry Rock for nineteen years. What did you miss?</strong></p><p>Bread. You can bake, but you can't go out and get some. That is a different thing.</p>
<p><strong>Your book has only one pan in it.</strong></p><p>I only had one pan.</p>
<p><strong>And if a recipe needs two?</strong></p><p>Then it's two recipes.</p>
<p><strong>How many onions belong in a soup?</strong></p><p>One more.</p>
<p>Her cookbook has just gone into its third printing. She signs copies in our shop on the first Saturday of the month, and she brings soup.</p>`,
  },
  {
    title: 'Second Sound, first guitar',
    author: 22,
    tags: [61, 64],
    picture: 'music',
    excerpt: 'Noor Haddad repairs what others throw away, and plays it before you may buy it.',
    content: `<p>There is a shelf for hopeless cases. On it lie a trumpet that was run over, an accordion from a flood and a radio that only gets one station, in Portuguese.</p>
<p>"Hopeless means: not this week," says Noor.</p>
<p>Each guitar that leaves the workshop has been played for a whole evening. She writes down what she played and puts the note in the case. If you find "Blue Moon, twice", you have been lucky.</p>`,
  },
  {
    title: 'We opened the doors at six',
    tags: [],
    picture: 'morning',
    excerpt: 'Notes from our first day in the new building by the water.',
    content: `<p>06:00. The first customer is a dog. He looks round, approves and leaves.</p><p>07:10. Somebody buys an alarm clock and says that it is a little late for that.</p><p>09:30. The croissants are gone. We had planned for lunch.</p><p>12:00. A wedding party needs an umbrella, then six.</p><p>18:45. We close the door, sit down on the unsold chairs and are very happy.</p>`,
  },
  {
    title: 'Postcards from the road: three cities, one suitcase',
    author: 23,
    tags: [63],
    picture: 'travel',
    excerpt: 'Ines packed thirty-eight litres for twelve days and only regretted the second book.',
    content: `<p><strong>Lisbon.</strong> Everything is uphill, also the way down. The wheels survived the cobbles, my calves did not.</p><p><strong>Trieste.</strong> Coffee has nine names here. I ordered the wrong one for three days and it was always right.</p><p><strong>Ljubljana.</strong> It rained. I bought nothing, needed nothing and sat under a bridge with a paper bag of cherries.</p><p>What I carried: two shirts, one dress, one coat, a swimsuit, and hope.</p>`,
  },
  {
    title: 'A small defence of doing one thing',
    author: 21,
    tags: [],
    excerpt: 'This text has no picture. You’ll manage.',
    content: `<p>A watch tells the time. A knife cuts. A chair waits. I have come to love things that do one thing, because they leave the rest to me.</p><p>My phone does everything, and when I put it down I can't say what I have done. When I put down a book, I know.</p><p>That is all. Go and sharpen something.</p>`,
  },
  {
    title: 'Behind the counter: letters we have kept',
    author: 22,
    tags: [],
    picture: 'gifts',
    excerpt: 'Complaints, thank-yous and a drawing of a teapot that bites.',
    content: `<p>"Dear shop, the umbrella turned inside out, as you promised. Then it flew away, which you did not mention."</p><p>"The ring fits. She said yes before she saw it, but thank you for hurrying."</p><p>"My son has drawn your teapot. It has teeth. He says that is how it looks to the cups."</p><p>We answer every letter. Some take us a while, because we want to get the joke right.</p>`,
  },
  {
    title: 'Summer at the lido, 1964 and now',
    author: 23,
    tags: [63],
    picture: 'summer',
    excerpt: 'The diving board is new. The queue for ice cream is the same one.',
    content: `<p>My mother learned to swim here, in a costume made of wool that weighed more than she did when it was wet. I learned in nylon. My daughter wears an old fishing net, and can't believe any of it.</p><p>What hasn't changed: the smell, the shouting, and the one uncle who sleeps in the sun with a newspaper on his stomach and goes home with a white square.</p>`,
  },
]

/*
 * Supplies the blog's practical advice as drafts, which `posts.ts` completes with an id, a slug, a
 * date and category 52. Nothing is computed here: the texts are plain data, and their order in the
 * list decides both the id and the date. The import is of a type alone and vanishes when the code
 * runs, so the two modules don't load each other in a circle although `posts.ts` imports this
 * list.
 */
import type { PostDraft } from './posts.ts'

/**
 * The newest stands first. The third entry, about tea, has index 2: it becomes post 7103, and its
 * date is `inDays(-29)`, from 2 days, twice 11 and the 5 that know-how adds. A draft put at the
 * top therefore moves all the others 11 days back and raises their ids by one; one added at the
 * end changes none of them. `author` and `tags` are ids from `authors.ts`, and `picture` is a bare
 * name that `drawPicture` must know, or the catalogue's test fails.
 */
export const knowHow: PostDraft[] = [
  {
    title: 'Season a steel pan in one evening',
    author: 22,
    tags: [62, 64],
    picture: 'kitchen',
    excerpt: 'Oil, heat, patience. And one rule about soap that is wrong.',
    content: `<p>A new steel pan is grey and sticks to everything. A seasoned one is black and sticks to nothing. Between the two lies one evening.</p>
<ol><li>Wash off the wax with hot water and soap. Yes, soap. This once, and gently later too.</li><li>Dry it on the stove.</li><li>Rub in a teaspoon of oil, then wipe it off as if it had been a mistake.</li><li>Heat until it smokes, wait until it stops.</li><li>Repeat three times. Open a window.</li></ol>
<p>The first egg will still complain. The tenth will dance.</p>`,
  },
  {
    title: 'Which tent for whom?',
    author: 22,
    tags: [63],
    picture: 'camping',
    excerpt: 'Count the people, then the dogs, then add one.',
    content: `<p>"Two-person tent" means two people who like each other. If you want to stay friends, or have a dog, take the next size.</p>
<h2>Three questions before you buy</h2><ul><li>Who carries it? Under two kilos for hikers, whatever fits into the boot for everybody else.</li><li>When? A summer tent is a hat. An autumn tent is a coat.</li><li>Can you put it up in the dark? Try it in the living room with the lights off. It's the best evening in.</li></ul>`,
  },
  {
    title: 'Tea without drama',
    author: 23,
    tags: [62],
    picture: 'tea',
    excerpt: 'Water that is too hot, leaves that stay too long, and other crimes.',
    content: `<p>Green tea wants 70 degrees. If you have no thermometer, boil the water and then tell somebody a short story.</p><p>Black tea wants it boiling and three minutes. Not five. Five is soup.</p><p>Herbs don't care. That is what's so relaxing about them.</p><p>Warm the pot first, always. Cold porcelain steals ten degrees, and you'll never know why it tasted of nothing.</p>
<figure class="wp-block-table"><table><thead><tr><th>Tea</th><th>Water</th><th>Minutes</th><th>Leaves for a cup</th><th>Second pot</th><th>Goes with</th></tr></thead><tbody><tr><td>Green</td><td>70 °C</td><td>2</td><td>One teaspoon</td><td>Yes, better</td><td>Rain, rice, silence</td></tr><tr><td>Black</td><td>100 °C</td><td>3</td><td>One teaspoon</td><td>No</td><td>Milk, gossip, mornings</td></tr><tr><td>Herbs</td><td>100 °C</td><td>8 or so</td><td>A small handful</td><td>If you must</td><td>Whatever hurts</td></tr></tbody></table></figure>`,
  },
  {
    title: 'Clean white sneakers, the calm way',
    author: 22,
    tags: [64],
    picture: 'sneakers',
    excerpt: 'An old toothbrush and the soap you already have.',
    content: `<p>Take out the laces and give them a bath of their own. Brush off the dry dirt. Then warm water, a drop of dish soap, an old toothbrush and small circles.</p><p>Don't put them in the sun: it turns the glue yellow. Fill them with newspaper, read the sports page, wait until tomorrow.</p>`,
  },
  {
    title: 'A bicycle check in four minutes',
    author: 22,
    tags: [63, 64],
    picture: 'cycling',
    excerpt: 'Air, brakes, chain, screws. We made a film about it.',
    content: `<p>Before the first ride of the year, do this: press the tyres, pull the brakes, turn the pedals backwards, lift the bicycle a hand high and let it drop. Listen. Whatever rattles wants to be tightened.</p>
<iframe width="560" height="315" src="https://www.youtube.com/embed/aqz-KE-bpKQ" title="A bicycle check" allowfullscreen></iframe>
<p>If you hear nothing, go. Bread won't fetch itself.</p>`,
  },
  {
    title: 'How to wrap anything',
    author: 23,
    tags: [],
    picture: 'gifts',
    excerpt: 'Even a guitar. Especially a guitar.',
    content: `<p>The secret of good parcels is cutting less paper than you think. Lay the present in the middle: the edges should meet with two fingers of overlap.</p><p>Round things: roll them like a candy and tie both ends. Guitars: don't hide the shape. Wrap the neck in one colour, the body in another, and enjoy the face of the person who has to say "I wonder what it is".</p>`,
  },
  {
    title: 'The desk that lets you think',
    author: 21,
    tags: [62],
    picture: 'office',
    excerpt: 'Light from the left, a plant on the right, and the phone in another room.',
    content: `<p>If you write with your right hand, light should come from the left, so that your hand throws no shadow on the words. On a keyboard it's only nicer.</p><p>Put one living thing on the desk. Put one thing away every evening. And keep a notebook open beside the screen, for the thoughts that knock while you are busy.</p>`,
  },
  {
    title: 'Sharpening a knife, without fear',
    author: 22,
    tags: [62, 64],
    picture: 'picnic',
    excerpt: 'A dull knife is the dangerous one.',
    content: `<p>Soak the stone for ten minutes. Lay the knife on it as if you wanted to cut off a very thin slice of stone: that's about fifteen degrees. Push, don't press. Ten times on one side, ten on the other, until a tomato gives up without a fight.</p><p>And if you'd rather not: bring it to us. It takes four minutes and costs a smile.</p>`,
  },
  {
    title: 'Stars for beginners',
    author: 22,
    tags: [63],
    picture: 'night',
    excerpt: 'You need no telescope tonight. Only a dark corner and twenty minutes.',
    content: `<p>Your eyes need twenty minutes to open for the night, and one second of phone light to forget it all. So leave it inside.</p><p>Find the Plough. Follow the two stars at its end upwards, five times their distance: there is the North Star. Now you know where north is, and nobody can take that from you.</p><p>Everything that doesn't twinkle is a planet, or a plane to Frankfurt.</p>`,
  },
  {
    title: 'Paint with what is there',
    author: 23,
    tags: [],
    picture: 'studio',
    excerpt: 'Coffee makes a fine brown. Wine is overrated.',
    content: `<p>Don't wait for the right view. Paint the kitchen. Paint the chair, it keeps still.</p><p>Start with the lightest colour and let it dry longer than you can stand. Watercolour is mostly the art of going to put the kettle on.</p>`,
  },
  {
    title: 'A sofa is a promise',
    author: 21,
    tags: [62],
    picture: 'living',
    excerpt: 'Five things to try before you buy one, among them falling asleep.',
    content: `<ul><li>Sit as you sit at home, not as you sit in a shop.</li><li>Lie down. Do the feet fit?</li><li>Get up without using your hands.</li><li>Ask for the cover's washing label.</li><li>Fall asleep. We will wake you at six.</li></ul><p>And measure your door. We have seen things.</p>`,
  },
  {
    title: 'Five minutes for your skin',
    author: 23,
    tags: [],
    picture: 'beauty',
    excerpt: 'Less than you have been told, and in this order.',
    content: `<p>Wash. Dry, by patting, not rubbing. Something with water in it, then something with oil in it. In the morning, sun cream. That's the whole industry in one paragraph.</p>`,
  },
  {
    title: 'What readers sent us about knots &lt;and one that unties itself&gt;',
    author: 21,
    tags: [63],
    picture: 'wardrobe',
    excerpt: 'Copied in as it came, for better or worse.',
    content: `<p>We asked for your best knots and got sixty answers. Here is the one that most of you wrote about, the bowline: the rabbit comes out of the hole, round the tree, and back into the hole.</p>
<p>One reader's page brought more with it than words:</p>
<p onclick="document.body.dataset.hostile='click'">Hold the end <a href="javascript:document.body.dataset.hostile='link'">like this</a>.</p>
<img src="x" alt="" onerror="document.body.dataset.hostile='picture'">
<script>document.body.dataset.hostile = 'script'</script>
<iframe src="https://frames.example/knots" srcdoc="<script>parent.document.body.dataset.hostile='frame'</script>"></iframe>
<p>Then pull. If it holds, you are a sailor. If not, you are in good company.</p>`,
  },
]

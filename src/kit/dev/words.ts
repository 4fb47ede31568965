/*
 * Supplies the other views with content that needs no server: words in the current language, a
 * drawn picture and an article in HTML. The result of `sample` is also what `article` takes, which
 * puts a `picture` between the words.
 */
import { currentLocale } from '@/messages/locale'

/** What a shop may say in a language: short, long, and without a place to break. */
const words = {
  en: {
    product: 'Wireless over-ear headphones with noise cancelling',
    short: 'Headphones',
    long: 'Notify me about offers',
    text: 'Soft cushions, 40 hours of music, and silence whenever you want it.',
    price: '$129.00',
    regular: '$179.00',
    sizes: ['S', 'M', 'L', 'XL', '2XL'],
  },
  de: {
    product: 'Kabelloser Geräuschunterdrückungskopfhörer mit Ladeschale',
    short: 'Kopfhörer',
    long: 'Benachrichtigungseinstellungen für Sonderangebote',
    text: 'Weiche Polster, 40 Stunden Musik, und Ruhe, wann immer Sie wollen. Datenschutzgrundverordnungskonform.',
    price: '1.129,00 €',
    regular: '1.179,00 €',
    sizes: ['Größe S', 'Größe M', 'Größe L', 'Übergröße', 'Sondergröße'],
  },
  ar: {
    product: 'سماعات رأس لاسلكية مع خاصية إلغاء الضوضاء',
    short: 'سماعات',
    long: 'أعلمني بالعروض الجديدة',
    text: 'وسائد ناعمة، وأربعون ساعة من الموسيقى، وهدوء متى شئت.',
    price: '129.00 د.إ',
    regular: '179.00 د.إ',
    sizes: ['صغير', 'متوسط', 'كبير', 'كبير جدا', 'أكبر'],
  },
}

/**
 * Looks the locale up exactly as it is written, so one without an entry, such as "fr", gets the
 * English words. Called while rendering, it gives the words of the locale at that moment.
 */
export function sample() {
  return words[currentLocale() as keyof typeof words] ?? words.en
}

/**
 * Hues are degrees on a circle, so a caller may go past 360: 400 looks like 40.
 */
export function picture(hue: number) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop stop-color="hsl(${hue} 60% 92%)"/><stop offset="1" stop-color="hsl(${hue} 50% 80%)"/></linearGradient></defs><path fill="url(#g)" d="M0 0h300v300H0z"/><path fill="none" stroke="hsl(${hue} 40% 40%)" stroke-width="16" d="M85 190v-40a65 65 0 0 1 130 0v40"/><rect x="70" y="165" width="36" height="60" rx="16" fill="hsl(${hue} 40% 35%)"/><rect x="194" y="165" width="36" height="60" rx="16" fill="hsl(${hue} 40% 35%)"/></svg>`
  // The drawing has to be encoded: the "#" in `url(#g)` would otherwise end the address. Quotes
  // are encoded as well, which lets `article` put the result into an attribute.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}

/** As a shop's editor writes it. */
export function article({ text, short, long }: ReturnType<typeof sample>) {
  // The words go in as markup, just as they are. The result has a link, a list, a figure, a quote,
  // a table and a centred paragraph, so the styles for each can be seen.
  return `<p>${text} <a href="https://example.com">${short}</a></p><ul><li>${short}</li><li>${long}</li></ul>
    <h2>${long}</h2><p>${text} <b>${short}</b> ${text}</p>
    <figure><img src="${picture(80)}" width="600" height="400" alt=""><figcaption>${short}</figcaption></figure>
    <blockquote>${text}</blockquote>
    <table><tr><th>${short}</th><th>${long}</th></tr><tr><td>40</td><td>${text}</td></tr></table>
    <p class="has-text-align-center">${text}</p>`
}

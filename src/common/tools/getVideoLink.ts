const videoHosts: readonly [RegExp, (id: string) => string][] = [
  [
    /https:\/\/www\.youtube\.com\/(?:v|embed)\/?([\w-]+(?:\?list=[\w-]+)?)/i,
    (id) => `https://www.youtube.com/embed/${id}`,
  ],
  [
    /https:\/\/www\.facebook\.com\/[a-z\d.]+\/videos\/(?:[a-z\d.]+\/)?(\d+)/i,
    (id) => `https://www.facebook.com/video/embed?video_id=${id}`,
  ],
  [
    /https:\/\/player\.vimeo\.com\/(?:v|video)\/?(\d+(?:\?h=\w+)?)/i,
    (id) => `https://player.vimeo.com/video/${id}`,
  ],
]

/** The address that plays the first video linked in a text, often a post's HTML. */
export function getVideoLink(text: string): string | undefined {
  for (const [link, embed] of videoHosts) {
    const id = link.exec(text)?.[1]
    if (id) return embed(id)
  }
  return undefined
}

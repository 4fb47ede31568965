import { getVideoLink } from '@/common/tools/getVideoLink'

/** The HTML of a post without the frame of a video that the page shows elsewhere. */
export function withoutVideo(html: string, video: string): string {
  // Nothing in a parsed document runs or loads.
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const frame of body.querySelectorAll('iframe')) {
    if (getVideoLink(frame.src) === video) (frame.closest('figure') ?? frame).remove()
  }
  return body.innerHTML
}

import type { StoryConfig } from '@/widgets/home/story/readStory'
import { StoryCollection } from '@/widgets/home/story/StoryCollection'

/** The stories as a tab: whole pages at once. */
export default function StoryScreen(config: StoryConfig) {
  return <StoryCollection {...config} isTab />
}

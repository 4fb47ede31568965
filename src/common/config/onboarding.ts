export interface OnBoardingPage {
  title: string
  image: string
  desc: string
}

/** Shown at the first start when the layout configuration brings no pages of its own. */
export const onBoardingData: readonly OnBoardingPage[] = [
  {
    title: 'Welcome to Vendelo',
    image: 'assets/images/onboarding-delivery.png',
    desc: 'Vendelo is on the way to serve you. ',
  },
  {
    title: 'Connect Surrounding World',
    image: 'assets/images/onboarding-upload.png',
    desc: 'See all things happening around you just by a click in your phone. Fast, convenient and clean.',
  },
  {
    title: "Let's Get Started",
    image: 'assets/images/onboarding-order-completed.png',
    desc: "Waiting no more, let's see what we get!",
  },
]

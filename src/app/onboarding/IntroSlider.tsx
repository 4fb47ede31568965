import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { preferences } from '@/common/storage'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { offerFocus } from '@/kit/offerFocus'
import { useTold } from '@/kit/useTold'
import styles from './IntroSlider.module.css'
import type { OnBoardingProps } from './OnBoardScreen'
import { wordsOf } from './readOnBoarding'

/** Pages to swipe or step through. The third one invites to sign in. */
export const IntroSlider = observer(function IntroSlider({ pages, onDone }: OnBoardingProps) {
  const { app } = useModels()
  const track = useRef<HTMLDivElement>(null)
  const [index, setIndex] = useState(0)
  const last = pages.length - 1
  const forward = useRef<HTMLButtonElement>(null)
  useTold(index > 0 ? wordsOf(pages[index]) : undefined)
  // "Skip" is gone from there, and with it the focus.
  useEffect(() => {
    if (index === last) void offerFocus(() => [forward.current])
  }, [index, last])

  const follow = () => {
    const { scrollLeft = 0, clientWidth = 1 } = track.current ?? {}
    setIndex(Math.round(Math.abs(scrollLeft) / clientWidth))
  }
  const show = (page: number) =>
    track.current?.children[page]?.scrollIntoView({ inline: 'start', block: 'nearest' })

  return (
    <div className={styles.screen}>
      <header className={styles.head}>
        {index < last && (
          <Button look="plain" onClick={() => show(last)}>
            {S.skip}
          </Button>
        )}
      </header>
      <div ref={track} className={styles.track} onScroll={follow}>
        {pages.map(({ title, desc, image }, i) => (
          <section key={title} className={styles.slide} inert={i !== index}>
            <img
              className={styles.picture}
              src={i === 2 && !app.lacksPlugin ? 'assets/images/onboarding-order-completed.png' : image}
              alt=""
            />
            <div>
              <h1 dir="auto" className={styles.title}>
                {title}
              </h1>
              <p dir="auto" className={styles.text}>
                {desc}
              </p>
              {i === 2 && !app.lacksPlugin && <SignInPanel />}
            </div>
          </section>
        ))}
      </div>
      <footer className={styles.foot} data-foot>
        <div>
          {index > 0 && (
            <Button look="plain" onClick={() => show(index - 1)}>
              {S.prev}
            </Button>
          )}
        </div>
        <div className={styles.dots} data-drawn>
          {pages.map(({ title }, i) => (
            <i key={title} className={styles.dot} data-current={i === index} />
          ))}
        </div>
        <div className={styles.forward}>
          <Button ref={forward} onClick={() => (index < last ? show(index + 1) : onDone())}>
            {index < last ? S.next : S.done}
          </Button>
        </div>
      </footer>
    </div>
  )
})

const SignInPanel = observer(function SignInPanel() {
  const navigator = useNavigator()
  const open = async (name: '/login' | '/register') => {
    await preferences.set('seen', true)
    void navigator.pushNamed(name)
  }
  return (
    <div className={styles.panel}>
      <Button look="soft" onClick={() => void open('/login')}>
        {S.signIn}
      </Button>
      <Button look="soft" onClick={() => void open('/register')}>
        {S.createAnAccount}
      </Button>
    </div>
  )
})

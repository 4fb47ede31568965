import { makeAutoObservable, observableRef } from 'mobx'
import type { ReactNode } from 'react'

interface NoticeAction {
  label: string
  onClick: () => void
  /** Gets the focus: what the shopper was on is gone. */
  isNext?: boolean
}

export interface Notice {
  text: string
  title?: string | undefined
  kind?: 'success' | 'error' | undefined
  action?: NoticeAction | undefined
  /** Goes as soon as the shopper opens another page: it says something to this one only. */
  ofPage?: boolean
  /** In milliseconds. One with an action stays longer, until the shopper does something else. */
  duration: number
}

interface Shown extends Notice {
  key: number
}

let lastKey = 0

export interface Question {
  title: string
  text?: ReactNode
  /** The words on the buttons; "Yes" and "No" by themselves. */
  yes?: string
  no?: string
  /** What a "yes" does can't be undone. */
  danger?: boolean
}

interface Asked extends Question {
  answer: (yes: boolean) => void
}

/** What any code may tell or ask the shopper. `Notices` shows it. */
class NoticeBoard {
  snackBar: Shown | undefined = undefined
  flash: Shown | undefined = undefined
  /** Only for screen readers. */
  told: Shown | undefined = undefined
  questions: readonly Asked[] = []
  work = 0

  constructor() {
    makeAutoObservable(this, {
      snackBar: observableRef,
      flash: observableRef,
      told: observableRef,
      questions: observableRef,
    })
  }

  show(place: 'snackBar' | 'flash' | 'told', notice: Notice) {
    this[place] = { ...notice, key: ++lastKey }
  }

  tell(text: string) {
    this.show('told', { text, duration: 5000 })
  }

  /** Unless another one has taken its place. */
  hide(notice: Notice) {
    if (this.snackBar === notice) this.snackBar = undefined
    if (this.flash === notice) this.flash = undefined
    if (this.told === notice) this.told = undefined
  }

  ask(question: Asked) {
    this.questions = [...this.questions, question]
  }

  answer(question: Asked, yes: boolean) {
    this.questions = this.questions.filter((other) => other !== question)
    question.answer(yes)
  }

  begin() {
    this.work++
  }

  end() {
    this.work--
  }
}

export const noticeBoard = new NoticeBoard()

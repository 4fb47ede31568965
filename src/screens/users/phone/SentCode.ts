import { makeAutoObservable } from 'mobx'
import { openCloudAuth, type PhoneCheck } from '@/common/cloud'

/** A code on its way to a phone. */
export class SentCode {
  /** As the shopper has typed it, after the country's code. */
  readonly phoneNumber: string
  /** What the phone has read of the message by itself. */
  read = ''
  #check: Promise<PhoneCheck>
  /** What the right code has proved: it can't be used again when the shop then fails to answer. */
  #proof: { code: string; phoneNumber: string; idToken: string } | undefined

  constructor(phoneNumber: string) {
    this.phoneNumber = phoneNumber
    makeAutoObservable(this, { phoneNumber: false }, { autoBind: true })
    this.#check = openCloudAuth().then((auth) => auth.sendCode(phoneNumber.replace(' ', ''), this.setRead))
  }

  /** Rejects when the cloud won't send it. */
  async whenSent(): Promise<this> {
    await this.#check
    return this
  }

  async confirm(code: string) {
    const check = await this.#check
    if (this.#proof?.code !== code) this.#proof = { code, ...(await check.confirm(code)) }
    return this.#proof
  }

  private setRead(code: string) {
    this.read = code
  }
}

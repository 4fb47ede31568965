import { CloudAccounts } from './CloudAccounts.ts'
import { CloudDocuments } from './CloudDocuments.ts'
import { Outbox } from './Outbox.ts'
import { PushMessages } from './PushMessages.ts'

/** What a shop rents beside its website: sign-in by phone, documents that change live, push messages. */
export class Cloud {
  readonly outbox = new Outbox()
  readonly accounts = new CloudAccounts('demo', this.outbox)
  readonly documents = new CloudDocuments()
  readonly messages = new PushMessages(this.outbox)
}

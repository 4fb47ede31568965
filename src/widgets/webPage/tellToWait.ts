import { S } from '@/messages/S'
import { showSnackBar } from '@/kit/notices/showSnackBar'

/** In place of leaving a page that is about to charge somebody. */
export const tellToWait = () => showSnackBar(`${S.orderStatusProcessing}…`)

import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { launch } from '@/kit/launch'
import { Dialog } from '@/kit/overlays/Dialog'

/** Leads to the app's page in the phone's store, for a rating. */
export const RatingDialog = observer(function RatingDialog() {
  const { rating } = useModels()
  const rate = () => {
    void launch(rating.storePage)
    void rating.answer('rate')
  }
  return (
    <Dialog
      open={rating.isAsking}
      onClose={() => void rating.answer('later')}
      title={S.rateTheApp}
      actions={
        <>
          <Button look="plain" onClick={() => void rating.answer('never')}>
            {S.noThanks}
          </Button>
          <Button look="soft" onClick={() => void rating.answer('later')}>
            {S.maybeLater}
          </Button>
          <Button onClick={rate}>{S.rate}</Button>
        </>
      }
    >
      {S.rateThisAppDescription}
    </Dialog>
  )
})

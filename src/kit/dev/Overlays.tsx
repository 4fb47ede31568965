/*
 * Opens the overlays and notices of the kit from buttons, and shows a sliding sheet and a page
 * with a picture bar in frames below them. The two sheets and the dialog are part of the view and
 * compare their own name with the one state `open`. The question, snack bar, flash and busy notice
 * are started by a function call instead and need no state here.
 */
import { useRef, useState } from 'react'
import { pause } from '@/common/tools/pause'
import { Button } from '../Button'
import { HtmlBody } from '../html/HtmlBody'
import { IconButton } from '../IconButton'
import { ListRow } from '../list/ListRow'
import { showFlash } from '../notices/showFlash'
import { showSnackBar } from '../notices/showSnackBar'
import { askShopper } from '../overlays/askShopper'
import { Dialog } from '../overlays/Dialog'
import { Sheet } from '../overlays/Sheet'
import { SlidingSheet } from '../overlays/SlidingSheet'
import { Page } from '../page/Page'
import { PageHeading } from '../page/PageHeading'
import { PictureBar } from '../page/PictureBar'
import { Picture } from '../Picture'
import { whileBusy } from '../whileBusy'
import styles from './dev.module.css'
import { article, picture, sample } from './words'

/** A page whose bar lies on its picture at first. */
function PicturePage() {
  const words = sample()
  // Both refs go to the bar, which is rendered before the elements they point to. `edge` is an
  // empty element right below the picture, `heading` the one around the page's title. They are
  // null during the first render and filled when React attaches the elements, so they can't be
  // read while rendering.
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLDivElement>(null)
  const share = <IconButton icon="share_2" label="Share" look="floating" />
  return (
    <Page bar={<PictureBar title={words.product} edge={edge} heading={heading} end={share} />}>
      <Picture src={picture(40)} alt="" ratio={0.6} />
      <div ref={edge} />
      <div className={styles.padded}>
        <div ref={heading}>
          <PageHeading>{words.product}</PageHeading>
        </div>
        <HtmlBody html={article(words)} />
      </div>
    </Page>
  )
}

export function Overlays() {
  const words = sample()
  // The name of what is open, or undefined for nothing. As there is only one name, opening one
  // overlay closes another. It is a plain string, so the compiler won't notice if a name set by a
  // button differs from the one compared below.
  const [open, setOpen] = useState<string>()
  const close = () => setOpen(undefined)
  // A tap on a row closes whatever `open` names. That works for the rows in the sheets; the
  // sliding sheet doesn't depend on `open`, so a tap on one of its rows leaves it as it is. The
  // number of rows is fixed at each place, so the index will do as a key.
  const rows = (count: number) =>
    Array.from({ length: count }, (_, i) => (
      <ListRow key={i} icon="package" title={words.short} subtitle={words.text} onClick={close} />
    ))
  // `askShopper` answers with a promise, and the snack bar then shows that answer as text. `void`
  // marks promises that nobody waits for here.
  return (
    <div className={styles.buttons}>
      <Button look="soft" onClick={() => setOpen('sheet')}>
        Sheet
      </Button>
      <Button look="soft" onClick={() => setOpen('side')}>
        Panel from the side
      </Button>
      <Button look="soft" onClick={() => setOpen('dialog')}>
        Dialog
      </Button>
      <Button
        look="soft"
        onClick={() =>
          void askShopper({ title: words.long, text: words.text, danger: true }).then((yes) =>
            showSnackBar(String(yes)),
          )
        }
      >
        Question
      </Button>
      <Button
        look="soft"
        onClick={() => showSnackBar(words.text, { action: { label: words.short, onClick: () => {} } })}
      >
        Snack bar
      </Button>
      <Button look="soft" onClick={() => showFlash(words.text, { title: words.product })}>
        Flash
      </Button>
      <Button look="soft" onClick={() => showFlash(words.text, { kind: 'error' })}>
        Flash of an error
      </Button>
      <Button look="soft" onClick={() => void whileBusy(pause(2000))}>
        Busy
      </Button>
      <div className={styles.phone}>
        <SlidingSheet
          behind={<Picture src={picture(200)} alt="" height="100%" />}
          rests={[0.2, 0.5, 0.9]}
          startAt={1}
          glass
        >
          {rows(20)}
        </SlidingSheet>
      </div>
      <div className={styles.phone}>
        <PicturePage />
      </div>
      <Sheet
        open={open === 'sheet'}
        onClose={close}
        title={words.long}
        footer={<Button wide>{words.short}</Button>}
      >
        {rows(3)}
      </Sheet>
      <Sheet open={open === 'side'} onClose={close} from="start" title={words.short}>
        {rows(5)}
      </Sheet>
      <Dialog
        open={open === 'dialog'}
        onClose={close}
        title={words.product}
        actions={<Button onClick={close}>{words.short}</Button>}
      >
        {words.text}
      </Dialog>
    </div>
  )
}

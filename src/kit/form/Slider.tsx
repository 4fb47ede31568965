import { DirectionProvider } from '@base-ui/react/direction-provider'
import { Slider as Base } from '@base-ui/react/slider'
import { textDirection } from '@/messages/locale'
import styles from './Slider.module.css'

interface SliderProps<T extends number | readonly number[]> {
  /** One number has one knob, a pair has two. */
  value: T
  onChange: (value: T) => void
  /** Once, when the finger lifts. */
  onDone?: (value: T) => void
  min?: number
  max: number
  step?: number
  /** What a screen reader says; one for each knob. */
  labels: readonly string[]
  /** The value in words, where the number alone says little. */
  valueText?: ((value: number) => string) | undefined
  /** Runs from left to right in every language, as time does. */
  isTime?: boolean
}

export function Slider<T extends number | readonly number[]>({
  value,
  onChange,
  onDone,
  min = 0,
  max,
  step,
  labels,
  valueText,
  isTime,
}: SliderProps<T>) {
  return (
    <DirectionProvider direction={isTime ? 'ltr' : textDirection()}>
      <Base.Root<T>
        value={value}
        onValueChange={(next) => onChange(next as T)}
        onValueCommitted={(next) => onDone?.(next as T)}
        min={min}
        max={max}
        step={step}
        minStepsBetweenValues={1}
        className={styles.slider}
        data-drawn
      >
        <Base.Control className={styles.control}>
          <Base.Track className={styles.track}>
            <Base.Indicator className={styles.indicator} />
            {labels.map((label, i) => (
              <Base.Thumb
                key={label}
                index={i}
                aria-label={label}
                getAriaValueText={valueText && ((_, knob) => valueText(knob))}
                className={styles.thumb}
              />
            ))}
          </Base.Track>
        </Base.Control>
      </Base.Root>
    </DirectionProvider>
  )
}

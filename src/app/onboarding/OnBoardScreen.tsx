export function OnBoardScreen({ onDone }: { onDone: () => void }) {
  return (
    <button type="button" onClick={onDone}>
      Done
    </button>
  )
}

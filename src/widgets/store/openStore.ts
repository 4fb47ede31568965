import type { Store } from '@/entities/Store'
import { VendeloNavigate } from '@/routes'

export function openStore(store: Store): void {
  void VendeloNavigate.pushNamed('/store-detail', { id: store.id, store })
}

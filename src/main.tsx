import { createRoot } from 'react-dom/client'
import '@/widgets/common/styles.css'

const root = document.getElementById('root')
if (root) createRoot(root).render(<p>Storefront</p>)

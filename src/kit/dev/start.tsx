import { createRoot } from 'react-dom/client'
import '../styles.css'
import { Phones } from './Phones'
import { Views } from './Views'

// Opens at /dev/views in the development server. The built app has nothing of it.
const query = new URLSearchParams(location.search)
const lang = query.get('lang')
createRoot(document.getElementById('root')!).render(
  lang ? <Views lang={lang} dark={query.has('dark')} /> : <Phones />,
)

type Env = Readonly<Record<string, string>>

/** The layout document of first visits, where it is one of the app's own files. */
export function ownLayout({ VITE_CONFIG_URL = '', VITE_LANGUAGE }: Env): string | undefined {
  return /^(https?:|\/)/.test(VITE_CONFIG_URL) ? undefined : `lib/config/config_${VITE_LANGUAGE || 'en'}.json`
}

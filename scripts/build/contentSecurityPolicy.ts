import { createHash } from 'node:crypto'
import type { Plugin, ResolvedConfig } from 'vite'

/** The built policy lies beside the app's page, for the server that sends it. */
export const policyFile = 'content-security-policy.txt'

/**
 * Old shops still name pictures with "http:". With this, browsers ask for them with "https:" instead of not at all. The
 * server on an owner's computer speaks http alone: Safari, and phones in the same network, would get no script from it.
 */
export const httpsAlone = '; upgrade-insecure-requests'

type Env = Readonly<Record<string, string>>

interface Service {
  /** Where its scripts come from. */
  scripts?: readonly string[]
  /** What the app and those scripts ask. `{value}` is the one of `.env`. */
  answers: readonly string[]
}

/** What the services of others need, by the value of `.env` without which the app does without them. */
const services: Readonly<Record<string, Service>> = {
  VITE_GOOGLE_API_KEY: { answers: ['https://maps.googleapis.com'] },
  VITE_FIREBASE_PROJECT_ID: {
    // In browsers Google checks that a person asks for a code by SMS.
    scripts: ['https://www.google.com/recaptcha/', 'https://www.gstatic.com/recaptcha/'],
    answers: [
      'https://identitytoolkit.googleapis.com',
      'https://securetoken.googleapis.com',
      'https://firestore.googleapis.com',
      'https://{value}-default-rtdb.firebaseio.com',
    ],
  },
  VITE_STRIPE_PUBLISHABLE_KEY: { answers: ['https://api.stripe.com'] },
  // Its script opens a sheet, and reports to Razorpay how that goes.
  VITE_RAZORPAY_KEY_ID: {
    scripts: ['https://checkout.razorpay.com'],
    answers: ['https://api.razorpay.com', 'https://lumberjack.razorpay.com'],
  },
}

/**
 * What may run of an app at this address. Not all that its server has: there lies also what people upload to the shop,
 * and WordPress answers with any script that an address asks for.
 */
export const ownScripts = (address: string) => [`${address}code/`, `${address}payment-return.js`]

/**
 * What the app's page may load, made from the addresses of `.env`. Pictures, films and frames may come from anywhere on
 * https: a shop links to them as it likes, and a payment leads through the pages of banks. Scripts and answers may not.
 */
export function contentSecurityPolicy(env: Env, scripts: readonly string[]): string {
  const used = Object.entries(services).filter(([name]) => env[name])
  const theirScripts = used.flatMap(([, service]) => service.scripts ?? [])
  const answers = used.flatMap(([name, service]) =>
    service.answers.map((address) => address.replace('{value}', env[name]!)),
  )
  const origins = originsOf(env)
  const directives = {
    'default-src': ["'self'"],
    // A splash may be a WebAssembly animation.
    'script-src': [...scripts, "'wasm-unsafe-eval'", ...theirScripts],
    'style-src': ["'self'", "'unsafe-inline'"],
    'connect-src': ["'self'", ...origins, ...answers],
    'img-src': ["'self'", 'https:', 'data:', 'blob:', ...origins],
    'media-src': ["'self'", 'https:', 'blob:', ...origins],
    'frame-src': ["'self'", 'https:', ...origins],
    'object-src': ["'none'"],
    'base-uri': ["'self'"],
    'form-action': ["'self'"],
    'frame-ancestors': ["'self'"],
  }
  return Object.entries(directives)
    .map(([name, sources]) => [name, ...new Set(sources)].join(' '))
    .join('; ')
}

/** Where the settings lead to. What they write without a host lies on the shop. */
function originsOf(env: Env): string[] {
  const addresses = Object.entries(env).filter(
    ([name, value]) => name.endsWith('_URL') && URL.canParse(value),
  )
  return addresses.map(([, value]) => new URL(value).origin)
}

/** A page of the app has an address of its own, but no file. WordPress lets Apache read such rules, too. */
const apacheRules = (policy: string) => `RewriteEngine On
RewriteCond %{REQUEST_FILENAME} !-f
RewriteRule !\\.\\w+$ index.html [L]
<IfModule mod_headers.c>
<Files index.html>
Header set Content-Security-Policy "${policy}"
</Files>
</IfModule>
`

/** Has the development server send the policy, and writes it down for the server of the built app. */
export function securityPolicy(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'content-security-policy',
    enforce: 'post',
    configResolved: (resolved) => void (config = resolved),
    configureServer({ middlewares }) {
      // The server's own scripts stand in the page, and differ from start to start. One (`blob:`) waits for its restart
      // after a change of the settings, to load the page anew.
      const policy = contentSecurityPolicy(config.env, ["'self'", "'unsafe-inline'", 'blob:'])
      middlewares.use((_, response, next) => {
        response.setHeader('Content-Security-Policy', policy)
        next()
      })
    },
    generateBundle(_, bundle) {
      const page = bundle['index.html']
      if (page?.type !== 'asset') return
      const { base, env } = config
      const shop = env['VITE_SHOP_URL']
      const scripts = shop ? ownScripts(new URL(base, shop).href) : ["'self'"]
      const upgrade = shop?.startsWith('https:') ? httpsAlone : ''
      const policy = contentSecurityPolicy(env, [...scripts, hashOfScript(String(page.source))]) + upgrade
      this.emitFile({ type: 'asset', fileName: policyFile, source: policy })
      this.emitFile({ type: 'asset', fileName: '.htaccess', source: apacheRules(policy) })
    },
  }
}

/** The script that stands in the page itself. */
export const scriptInPage = /<script type="module" async>(.*?)<\/script>/s

/** Allows that script, and no other that somebody might get into the page. */
function hashOfScript(page: string): string {
  const [, script = ''] = scriptInPage.exec(page) ?? []
  return `'sha256-${createHash('sha256').update(script).digest('base64')}'`
}

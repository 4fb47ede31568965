import { readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import sharp from 'sharp'
import { editFile, escapeXml, type Phone } from './editFile.ts'
import { oldBrowserPage } from './oldBrowserPage.ts'
import { drawIcon } from './pictures.ts'

/** Pixels for each of the phone's own units. */
const densities = { mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 }

const permission = (name: string, more = '') =>
  `    <uses-permission android:name="android.permission.${name}"${more} />\n`

export async function prepareAndroid(folder: string, { env, id, name }: Phone): Promise<void> {
  const main = join(folder, 'app/src/main')
  const resources = join(main, 'res')
  const end = /(?=<\/manifest>)/
  const places = env['VITE_MAP_TILES_URL'] ? ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'] : []
  editFile(join(main, 'AndroidManifest.xml'), [
    // Who restored a copy of the app's data would be signed in.
    [/(?<=android:allowBackup=")\w+/, 'false'],
    // Another app could put its own screen in the place of this one.
    [/(?=android:launchMode=)/, 'android:taskAffinity=""\n            ', 'taskAffinity'],
    // The in-app browser asks for the camera, which takes pictures for the app without that.
    [
      end,
      permission('CAMERA', ' tools:node="remove" xmlns:tools="http://schemas.android.com/tools"'),
      '.CAMERA',
    ],
    // Else the app's web view never hears that the connection is lost, nor that it is back.
    [end, permission('ACCESS_NETWORK_STATE'), '.ACCESS_NETWORK_STATE'],
    ...places.map((place) => [end, permission(place), place] as const),
  ])

  const label = escapeXml(name).replace(/['"\\]/g, '\\$&')
  editFile(join(resources, 'values/strings.xml'), [
    [/(?<=name="app_name">)[^<]*/, label],
    [/(?<=name="title_activity_main">)[^<]*/, label],
  ])
  editFile(join(folder, 'app/build.gradle'), [[/(?<=applicationId ")[^"]*/, id]])

  const assets = join(main, 'assets')
  writeFileSync(join(assets, 'public/old-browser.html'), oldBrowserPage(env))
  // Not for iPhones, which would show it also for a link that leads out of the app.
  editFile(join(assets, 'capacitor.config.json'), [
    [/^\{/, '{\n\t"server": { "errorPath": "old-browser.html" },', 'errorPath'],
  ])

  // Older systems than Android 15 leave room for the phone's bars unless they are told.
  const activity = readdirSync(main, { recursive: true, encoding: 'utf8' }).find((file) =>
    file.endsWith('MainActivity.java'),
  )
  editFile(join(main, activity ?? ''), [
    [
      /\{\}/,
      `{

    @Override
    protected void onCreate(android.os.Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        androidx.activity.EdgeToEdge.enable(this);
    }
}`,
      'onCreate',
    ],
  ])

  await drawIcons(resources, env)
}

async function drawIcons(resources: string, env: Phone['env']): Promise<void> {
  // The phone shows the icon while the app starts. Capacitor's own picture would be stretched to the screen.
  editFile(join(resources, 'values/styles.xml'), [
    [
      /<item name="android:background">@drawable\/splash<\/item>/,
      `<item name="windowSplashScreenBackground">#ffffff</item>
        <item name="windowSplashScreenAnimatedIcon">@mipmap/ic_launcher</item>`,
      'windowSplashScreenAnimatedIcon',
    ],
  ])
  for (const folder of readdirSync(resources)) rmSync(join(resources, folder, 'splash.png'), { force: true })

  for (const [density, scale] of Object.entries(densities)) {
    const pictures = join(resources, `mipmap-${density}`)
    const icon = await drawIcon(env, 48 * scale)
    await icon.toFile(join(pictures, 'ic_launcher.png'))
    await icon.toFile(join(pictures, 'ic_launcher_round.png'))
    // Phones cut the middle out of it, and move it a little.
    const edge = 18 * scale
    const middle = await (await drawIcon(env, 72 * scale)).png().toBuffer()
    await sharp(middle)
      .extend({ top: edge, bottom: edge, left: edge, right: edge, extendWith: 'copy' })
      .toFile(join(pictures, 'ic_launcher_foreground.png'))
  }
}

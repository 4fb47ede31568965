import { createHash } from 'node:crypto'
import { copyFileSync, readFileSync, rmSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { editFile, escapeXml, type Phone } from './editFile.ts'
import { drawIcon, drawSplash } from './pictures.ts'

/** The oldest iPhones that the app works on: `vite.config.ts` builds for their browser. */
const oldestSystem = '16.4'

const white =
  '<color key="backgroundColor" white="1" alpha="1" colorSpace="custom" customColorSpace="genericGamma22GrayColorSpace"/>'

export async function prepareIos(folder: string, { env, id, name }: Phone): Promise<void> {
  const app = join(folder, 'App/App')
  const end = /(?=<\/dict>\s*<\/plist>)/
  const key = (name: string, value: string) => [end, `\t<key>${name}</key>\n\t${value}\n`, name] as const
  editFile(join(app, 'Info.plist'), [
    [/(?<=<key>CFBundleDisplayName<\/key>\s*<string>)[^<]*/, escapeXml(name)],
    // The phone's own menus in the app, such as that for pictures, show in the phone's language.
    key('CFBundleAllowMixedLocalizations', '<true/>'),
    // The app would end when it asks without saying why.
    key(
      'NSCameraUsageDescription',
      '<string>Takes the pictures that you add, such as one of a product that you sell.</string>',
    ),
    ...(env['VITE_MAP_TILES_URL']
      ? [
          key(
            'NSLocationWhenInUseUsageDescription',
            '<string>Shows the map and the stores around you.</string>',
          ),
        ]
      : []),
  ])

  const project = join(folder, 'App/App.xcodeproj/project.pbxproj')
  editFile(project, [
    [/(?<=IPHONEOS_DEPLOYMENT_TARGET = )[\d.]+/g, oldestSystem],
    [/(?<=PRODUCT_BUNDLE_IDENTIFIER = )[^;]+/g, id],
  ])
  for (const [file, neighbour] of [
    ['AppViewController.swift', 'SceneDelegate.swift'],
    ['PrivacyInfo.xcprivacy', 'config.xml'],
  ] as const) {
    copyFileSync(join(import.meta.dirname, 'ios', file), join(app, file))
    writeFileSync(project, addFile(readFileSync(project, 'utf8'), file, neighbour))
  }
  editFile(join(app, 'SceneDelegate.swift'), [[/\w+ViewController\(\)/, 'AppViewController()']])
  editFile(join(app, 'Base.lproj/Main.storyboard'), [
    [
      /customClass="\w+" customModule="\w+"( customModuleProvider="target")?/,
      'customClass="AppViewController" customModule="App" customModuleProvider="target"',
    ],
  ])

  await drawPictures(app, env)
}

async function drawPictures(app: string, env: Phone['env']): Promise<void> {
  const pictures = join(app, 'Assets.xcassets')
  await (await drawIcon(env, 1024)).toFile(join(pictures, 'AppIcon.appiconset/AppIcon-512@2x.png'))
  editFile(join(app, 'Base.lproj/LaunchScreen.storyboard'), [
    [/(?<=contentMode=")\w+/, 'center'],
    [/<color key="backgroundColor"[^>]*>/, white],
  ])
  // Three points of the picture for one of the screen's.
  const splash = join(pictures, 'Splash.imageset')
  rmSync(splash, { recursive: true })
  mkdirSync(splash)
  await (await drawSplash(env, 3 * 240)).toFile(join(splash, 'splash.png'))
  writeFileSync(
    join(splash, 'Contents.json'),
    JSON.stringify({
      images: [{ idiom: 'universal', filename: 'splash.png', scale: '3x' }],
      info: { version: 1, author: 'xcode' },
    }),
  )
}

/** Names a file in the Xcode project wherever its neighbour is named. */
function addFile(project: string, file: string, neighbour: string): string {
  if (project.includes(file)) return project
  return project.replace(/^.*\n/gm, (line) => {
    if (!line.includes(neighbour)) return line
    const newId = (id: string) =>
      createHash('sha256')
        .update(id + file)
        .digest('hex')
        .slice(0, 24)
        .toUpperCase()
    return line + line.replaceAll(neighbour, file).replace(/\b[\dA-F]{24}\b/g, newId)
  })
}

import { existsSync, readFileSync, writeFileSync } from 'node:fs'

/** The oldest iPhones that the app works on: `vite.config.ts` builds for their browser. */
const oldestSystem = '16.4'

// Runs before `npx cap sync`, which installs what the project then asks for.
replace('ios/App/App.xcodeproj/project.pbxproj', /(?<=IPHONEOS_DEPLOYMENT_TARGET = )[\d.]+/g)
replace('ios/App/Podfile', /(?<=platform :ios, ')[\d.]+/g)

function replace(file, version) {
  if (existsSync(file)) writeFileSync(file, readFileSync(file, 'utf8').replace(version, oldestSystem))
}

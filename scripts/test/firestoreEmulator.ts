import { spawn, spawnSync } from 'node:child_process'
import { createServer, type AddressInfo } from 'node:net'
import { pause } from '../../src/common/tools/pause.ts'

const main = 'com.google.cloud.datastore.emulator.firestore.CloudFirestore'

/** The cloud's own emulator, where this machine has it: Debian's package, or the file that a variable names. */
function findJar(): string | undefined {
  const files =
    spawnSync('dpkg', ['-L', 'google-cloud-cli-firestore-emulator'], { encoding: 'utf8' }).stdout ?? ''
  return (
    process.env['FIRESTORE_EMULATOR_JAR'] ?? files.split('\n').find((file) => file.endsWith('emulator.jar'))
  )
}

const jar = findJar()
export const hasFirestoreEmulator = jar !== undefined

/** Starts it with the rules of `firestore.rules`. */
export async function startFirestoreEmulator(): Promise<{ port: number; stop: () => Promise<void> }> {
  const port = await freePort()
  const options = ['start', '--host=127.0.0.1', `--port=${port}`, '--rules=firestore.rules']
  const java = spawn('java', ['-Duser.language=en', '-cp', jar ?? '', main, ...options], { stdio: 'ignore' })
  const ended = new Promise<never>((_, reject) => {
    java.on('error', reject)
    java.on('exit', (code) => reject(new Error(`The emulator ended with ${code}`)))
  })
  ended.catch(() => {})
  await Promise.race([untilItAnswers(port), ended])
  const stop = async () => {
    java.kill()
    await ended.catch(() => {})
  }
  return { port, stop }
}

function freePort(): Promise<number> {
  return new Promise((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo
      probe.close(() => resolve(port))
    })
  })
}

async function untilItAnswers(port: number) {
  const asks = () =>
    fetch(`http://127.0.0.1:${port}/`).then(
      ({ ok }) => ok,
      () => false,
    )
  while (!(await asks())) await pause(100)
}

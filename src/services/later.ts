import type { BaseServices } from './BaseServices'

/** Operations that few visits need: their code comes with the first question. */
export function later<Name extends keyof BaseServices>(
  names: readonly Name[],
  load: () => Promise<Pick<BaseServices, Name>>,
): Pick<BaseServices, Name> {
  const ask =
    (name: Name) =>
    async (...question: unknown[]) =>
      Reflect.apply((await load())[name], undefined, question)
  return Object.fromEntries(names.map((name) => [name, ask(name)])) as Pick<BaseServices, Name>
}

import { readGlobal } from '#platform/env/globals';
import { callHost } from './hostMethods';
import { readHostJson } from './readHostJson';

type Given = Readonly<Record<string, unknown>>;

/** What the native host, or else the launch page, says of this installation. */
export const givenPackage = (): Given => GetPkgData() ?? readGlobal<Given>('httploginData') ?? {};

function GetPkgData(): Given | undefined {
  const text = callHost('GetPkgData');
  return typeof text === 'string' && text !== '' ? readHostJson<Given>('GetPkgData', text) : undefined;
}

/** Some hosts write the package's switches as texts. */
export const isOn = (value: unknown): boolean =>
  typeof value === 'string' ? value === 'true' : Boolean(value);

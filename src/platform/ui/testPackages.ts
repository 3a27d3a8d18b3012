import { type Environment, useEnvironment } from '../env/Environment';
import type { PackageDef } from './definitions';
import { registerKinds } from './index';
import { UIPackage } from './UIPackage';

/** Makes a package known to the tests that build from it. */
export function usePackage(name: string, def: PackageDef): void {
  registerKinds();
  const readText: Environment['readText'] = (_path, done) => done(JSON.stringify(def));
  useEnvironment({ readText } as Environment);
  UIPackage.load(`ui/${name}/${name}`, (error) => {
    if (error !== null) throw error;
  });
}

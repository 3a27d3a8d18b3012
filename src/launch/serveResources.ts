import type { AssetIndex } from '#platform/assets/AssetIndex';
import { type Environment, environment, useEnvironment } from '#platform/env/Environment';

/** The list of a build's resources, with the version of every file. */
export interface ResourceIndex {
  assets: AssetIndex;
  vers: Record<string, string>;
}

/**
 * Serves the client from a remote build. Files that the installed one has in the same version are read there,
 * and so are those that the remote one fails to bring.
 */
export function serveResources(address: string, remote: ResourceIndex, installed?: ResourceIndex): void {
  const local = environment();
  const isLocal = (file: string) => installed !== undefined && installed.vers[file] === remote.vers[file];
  const served: Pick<Environment, 'assets' | 'fileAddress' | 'readText'> = {
    assets: remote.assets,
    fileAddress: (file) => (isLocal(file) ? local.fileAddress(file) : `${address}/${file}`),
    readText(file, done) {
      if (isLocal(file)) {
        local.readText(file, done);
        return;
      }
      local.http({ method: 'GET', url: `${address}/${file}` }, (result) => {
        if (result.ok && result.status === 200) done(result.text);
        else local.readText(file, done);
      });
    },
  };
  useEnvironment(Object.assign(Object.create(local), served));
}

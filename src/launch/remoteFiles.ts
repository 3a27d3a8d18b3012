import { utf8Text } from '#framework/helpers/utf8';
import { BuildFiles, type FileVersions, PackFile } from './BuildFiles';
import { type Build, checked } from './builds';

/**
 * The resources of a build that does not lie beside the page. They have all arrived, as they will be needed soon: what
 * is missing then would keep the player out, while the installed build works.
 */
export async function remoteFiles({ address, vers }: Build): Promise<BuildFiles> {
  const version = String(vers.resources);
  const list = new BuildFiles(address, { 'resources.json': version });
  const read = async (bytes: Uint8Array) =>
    JSON.parse(utf8Text(await checked(bytes, version))) as FileVersions;
  const files = new BuildFiles(address, await list.fetch('resources.json', read));
  await files.open(Object.values(PackFile));
  return files;
}

import { BuildFiles, type FileVersions } from './BuildFiles';
import { type Build, textOf } from './builds';
import { download } from './download';

/** The resources of a build that does not lie beside the page. */
export async function remoteFiles({ address, vers }: Build): Promise<BuildFiles> {
  const version = String(vers.resources);
  const list = new BuildFiles(address, { 'resources.json': version }).addressOf('resources.json');
  const files = await download(list, (bytes) => JSON.parse(textOf(bytes, version)) as FileVersions);
  return new BuildFiles(address, files);
}

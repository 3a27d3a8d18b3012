import type { AssetIndex } from '#platform/assets/AssetIndex';
import { type Environment, environment, useEnvironment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { guard } from '#platform/events';
import { download, MissingFile } from './download';
import { FontPart, loadFonts } from './loadFonts';
import { Pack } from './Pack';
import type { BundleVersions } from './QueryData';
import { reloadFor } from './reloadFor';

/** The files of a build with their versions. */
export type FileVersions = Readonly<Record<string, string>>;

/** What the build writes into its page. */
export interface InstalledBuild {
  vers: BundleVersions;
  files: FileVersions;
  /** How much has to arrive before the client starts, and before another build does, which comes whole. */
  startBytes: number;
  allBytes: number;
}

export const installedBuild = (): InstalledBuild | undefined => readGlobal('installedBuild');

/** The packs: what the login screen needs, the tables, and everything else. */
export enum PackFile {
  Start = 'start.txt',
  Tables = 'tables.txt',
  Game = 'game.txt',
}

const fonts: Partial<Record<PackFile, FontPart>> = {
  [PackFile.Start]: FontPart.Login,
  [PackFile.Game]: FontPart.Game,
};

/** Milliseconds that a pack waits for its font. */
const fontPatience = 3000;
const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** In the first pack: the list of what the build's bundle holds. */
export const indexFile = 'index.json';

/**
 * The resources of one build. Each file has its version in its name, so no cache and no server that changes meanwhile
 * can mix two builds; a file that the installed build has in the same version is read there.
 */
export class BuildFiles {
  private readonly packs = new Map<PackFile, Pack>();
  private readonly loads = new Map<PackFile, Promise<Pack>>();
  /** The addresses of the drawings that are in use. */
  private readonly drawings = new Map<string, string>();

  constructor(
    private readonly address: string,
    private readonly versions: FileVersions,
  ) {}

  /** Where a file that stands by itself lies. */
  addressOf(file: string): string {
    const version = this.versions[file];
    const name = file.replace(/(?=\.\w+$)/, `.${version}`);
    const isInstalled = this.address === '' || installedBuild()?.files[file] === version;
    return isInstalled ? name : `${this.address}/${name}`;
  }

  /** Fetches a file whole. One of another build is asked for once: the installed build stands by. */
  fetch<T>(file: string, read: (bytes: Uint8Array) => T | Promise<T>): Promise<T> {
    return download(this.addressOf(file), read, this.address === '');
  }

  /** Loads what must be there before the client asks for anything. */
  async open(packs: readonly PackFile[] = [PackFile.Start]): Promise<void> {
    await Promise.all(packs.map((file) => this.load(file)));
  }

  /** Has the files serve the client from now on. */
  serve(): void {
    const served: Pick<Environment, 'assets' | 'fileAddress' | 'readText'> = {
      assets: JSON.parse(this.arrived(indexFile)!) as AssetIndex,
      fileAddress: (path) => this.fileAddress(path),
      readText: (path, done) => {
        this.read(path).then(
          (text) => setTimeout(() => guard(this, done, undefined, text), 0),
          (error) => {
            if (error instanceof MissingFile && reloadFor(installedBuild()!)) return;
            console.error(`${path} can't be loaded:`, error);
            guard(this, done, undefined, undefined);
          },
        );
      },
    };
    useEnvironment(Object.assign(Object.create(environment()), served));
  }

  /** A picture comes with its pack, which whatever shows it has come with too. */
  private fileAddress(path: string): string {
    let address = this.drawings.get(path);
    if (address !== undefined) return address;
    const drawing = path.endsWith('.svg') ? this.arrived(path) : undefined;
    if (drawing === undefined) return this.addressOf(path);
    address = `${URL.createObjectURL(new Blob([drawing], { type: 'image/svg+xml' }))}#${path}`;
    this.drawings.set(path, address);
    return address;
  }

  private arrived(path: string): string | undefined {
    for (const pack of this.packs.values()) {
      const text = pack.read(path);
      if (text !== undefined) return text;
    }
    return undefined;
  }

  private async read(path: string): Promise<string | undefined> {
    const rest = path.startsWith('config/') ? PackFile.Tables : PackFile.Game;
    return this.arrived(path) ?? (await this.load(rest)).read(path);
  }

  private load(file: PackFile): Promise<Pack> {
    let load = this.loads.get(file);
    if (load === undefined) {
      const font = fonts[file];
      const withFont = font && loadFonts(font, this);
      load = this.fetch(file, async (bytes) => {
        // Texts look as they should from the start, but nobody is kept out by a font.
        await Promise.race([withFont, pause(fontPatience)]);
        return new Pack(bytes);
      });
      this.loads.set(file, load);
      load.then(
        (pack) => this.packs.set(file, pack),
        // The next who asks tries again.
        () => this.loads.delete(file),
      );
    }
    return load;
  }
}

import { sha256 } from '@noble/hashes/sha2.js';
import { parseJson } from '#framework/helpers/parseJson';
import { storedText, storeText } from '#framework/helpers/storage';
import { publishGlobal, readGlobal } from '#platform/env/globals';
import { launchSettings } from './LaunchSettings';
import type { BundleVersions } from './QueryData';

/** The versions of a build's bundles, and where its files lie; the installed build has no address. */
export interface Build {
  vers: BundleVersions;
  address: string;
  /** The version of the newer code that this launch was to run instead and could not. */
  missing?: string;
}

const runningKey = 'runningBuild';
const startsKey = 'hotTriedVersion';
const recordKeys = { vers: 'hotBundleVers', address: 'hotRemoteServerAddress' };
const versionLength = 32;

/** The player may have closed the game before a newer build had reached the main screen. */
const mostStarts = 3;

const versionIn = (digest: Uint8Array): string =>
  Array.from(digest, (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .slice(0, versionLength);

/** The version of a bundle is the beginning of its file's digest, so a file can be told from any other. */
export const versionOf = (bytes: Uint8Array): string => versionIn(sha256(bytes));

/** Hands a bundle's file on; throws when it is not of that version. */
export async function checked(bytes: Uint8Array, version: string): Promise<Uint8Array> {
  // The device's own way is much faster; only secure pages have it.
  const digest = globalThis.crypto?.subtle?.digest('SHA-256', bytes as Uint8Array<ArrayBuffer>);
  const found = digest === undefined ? versionOf(bytes) : versionIn(new Uint8Array(await digest));
  if (found !== version) throw new Error('It is not what was announced');
  return bytes;
}

/** The build that runs. It stands in a global, since newer code brings its own copy of this module. */
export const runningBuild = (): Build => readGlobal<Build>(runningKey) ?? { vers: {}, address: '' };

export function setRunningBuild(build: Build): void {
  publishGlobal(runningKey, build);
}

/** Whether code and resources may be taken from there: the address is secure and known, the versions are plain names. */
export function isTrusted({ vers, address }: Build, isDebug: boolean): boolean {
  const { updateHosts } = launchSettings();
  const [, scheme, host = ''] = /^(https?):\/\/([^/?#@]+)(\/|$)/.exec(address) ?? [];
  const isSecure = scheme === 'https' || (isDebug && scheme === 'http');
  const isKnown = updateHosts.length === 0 || updateHosts.includes(host);
  const isPlain = Object.values(vers).every((version) => /^[\w.-]+$/.test(String(version)));
  return isSecure && isKnown && isPlain;
}

/**
 * Counts a start of the code. False when too many in a row have not reached the main screen, or when the device keeps
 * nothing: without a memory of it every start would end in the next restart.
 */
export function countStart(main: string): boolean {
  const [version, count] = (storedText(startsKey) ?? '').split(' ');
  const starts = version === main ? Number(count) || 0 : 0;
  return starts < mostStarts && storeText(startsKey, `${main} ${starts + 1}`);
}

/** What has failed is not started again. */
export function giveUp({ vers }: Build): void {
  storeText(startsKey, `${vers.main} ${mostStarts}`);
}

/** Another build's starts stay counted. */
export function forgetStarts({ vers }: Build): void {
  if (storedText(startsKey)?.startsWith(`${vers.main} `)) storeText(startsKey, '');
}

/** Has the next launch run the build; false when the device keeps nothing. */
export function storeRecord({ vers, address }: Build): boolean {
  return storeText(recordKeys.address, address) && storeText(recordKeys.vers, JSON.stringify(vers));
}

/** The build that an earlier run has stored. It is good for one launch, so one that can't be removed is none. */
export function takeRecord(): Build | undefined {
  const text = storedText(recordKeys.vers);
  if (!text || !storeText(recordKeys.vers, '')) return undefined;
  const vers = parseJson(text) as BundleVersions | null;
  const address = storedText(recordKeys.address) ?? '';
  return typeof vers === 'object' && vers !== null ? { vers, address } : undefined;
}

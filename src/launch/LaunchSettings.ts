import { readGlobal } from '#platform/env/globals';

/** What belongs to a build or its launch page and not to the code: addresses and keys. */
export interface LaunchSettings {
  /** Host, with its port, of the query service for public packages; it is asked over https. */
  queryHost: string;
  /** The same for debug packages, asked over http. */
  debugQueryHost: string;
  /** Asked for the agreement texts when the query data names no address. */
  privacyNoticeHost: string;
  /** Where progress and quest reports go; nothing is sent without an address. */
  reportAddress: string;
  /** The hosts from which new code may come; any host when the list is empty. */
  updateHosts: readonly string[];
  /** Two letters that name the branch of the game. */
  branch: string;
  /** What the report and gift-code services know too: it ends every text that is signed for them. */
  reportSalt: string;
  /** The class of a native host on Android that takes the client's calls. */
  hostActivity: string;
}

const defaults: LaunchSettings = {
  queryHost: '',
  debugQueryHost: '',
  privacyNoticeHost: '',
  reportAddress: '',
  updateHosts: [],
  branch: '',
  reportSalt: '',
  hostActivity: 'MainActivity',
};

/** The settings that the launch page or the host gives in the global `launchSettings`. */
export function launchSettings(): LaunchSettings {
  return { ...defaults, ...readGlobal<Partial<LaunchSettings>>('launchSettings') };
}

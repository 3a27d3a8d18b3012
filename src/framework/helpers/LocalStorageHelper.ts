import { hooks } from '../hooks';
import { storedText, storeText } from './storage';

const ofRole = (name: string) => `${hooks.roleId()}${name}`;

/**
 * Reads the number stored under the key, 0 when there is none. With a value other than 0 or nothing, stores it
 * instead: these flags hold 1 or -1, and 0 means that nothing was decided.
 */
function PrefsInt(key: string, value?: number | boolean | null): number {
  if (!value) return Number(storedText(key) ?? 0) || 0;
  storeText(key, String(Number(value)));
  return 0;
}

/** The keys of flags that several features share; those of a role belong to the role of the moment. */
export const LocalStorageHelper = {
  PrefsInt,
  ActivityIsRemind: (type: number) => ofRole(`_ActivityInfo_IsRemind_${type}`),
  EscortGhostIsRemind: () => ofRole('_EscortGhost_IsRemind_'),
  AutoBoxOpenTip: () => ofRole('_AutoBoxOpen_IsRemind_'),
  ArenaCd: () => ofRole('_ArenaCd_IsRemind_'),
  ProtocolAgree: () => '_UserProtocolAgree_',
  GlobalTimeScale: () => ofRole('_GlobalTimeScale_'),
  EquipAutoSale: () => ofRole('_EquipAutoSale'),
  NoviceGuideStepId: () => ofRole('NoviceGuideStepId_'),
};

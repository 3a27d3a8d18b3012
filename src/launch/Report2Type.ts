import { layerVersion } from '#platform/env/Environment';
import { PackageData } from './PackageData';

let par12: readonly string[] | undefined;

/** The kinds of reports on the second channel, and what every progress report carries. */
export const Report2Type = {
  /** How far the start-up and the login have come. */
  ID_12: '12',
  /** How far the main quest has come. */
  ID_13: '13',
  p_model: 'model',
  p_system: 'system',

  /** Built at its first call, which comes after the query data, and kept for the run. */
  par_12(): readonly string[] {
    par12 ??= [
      Report2Type.p_system,
      Report2Type.p_model,
      PackageData.Inst().getDevice(),
      layerVersion,
      PackageData.Inst().getQueryData()?.version_info.assets_info?.resources ?? '',
    ];
    return par12;
  },
};

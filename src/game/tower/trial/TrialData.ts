import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import {
  type PB_GuMoPagodaLayer,
  type PB_SCGuMoPagodaLayerInfo,
  PB_SCGuMoPagodaListInfo,
  PB_SCRaGuMoTowerFundInfo,
  PB_SCShiLianPagodaInfo,
} from '#proto';
import { CfgGuMoLayerShowList, GetGuMoPagodaLayerStars } from '../gumo/guMoLevels';

/** As `layer` of a message: it tells all layers. */
const allLayers = -1;

export class TrialResultData {
  @smartdata TrialInfo = PB_SCShiLianPagodaInfo.create();
  @smartdata GuMoListInfo = PB_SCGuMoPagodaListInfo.create();
  /** The layers that the player has reached, the first at 0; `GuMoLayerFlush` tells of changes. */
  GuMoLayerInfo: PB_GuMoPagodaLayer[] = [];
  @smartdata GuMoLayerFlush = 0;
  @smartdata TrialChengJiuInfo = PB_SCRaGuMoTowerFundInfo.create();
}

/** Where the player stands in the trial tower and in the tower of GuMo, and the latter's fund. */
export class TrialData extends DataBase {
  readonly ResultData = CreateSMD(TrialResultData);
  /** The layer that the window of GuMo shows, and the level within it. */
  readonly GuMoViewInfo = { layerSel: 1, levelSel: 1 };
  /** The stars that the level of GuMo has which was fought last. */
  FinishStarFunc: (() => number) | undefined;
  /** The stars of all layers of GuMo. */
  private AllStarNum = 0;

  SetShiLianPagodaInfo(message: PB_SCShiLianPagodaInfo): void {
    this.ResultData.TrialInfo = message;
  }

  SetGuMoPagodaListInfo(message: PB_SCGuMoPagodaListInfo): void {
    this.ResultData.GuMoListInfo = message;
  }

  SetGuMoPagodaLayerInfo({ layer, layerInfo }: PB_SCGuMoPagodaLayerInfo): void {
    const { ResultData } = this;
    if (layer === allLayers) ResultData.GuMoLayerInfo = [...layerInfo];
    else for (const [index, info] of layerInfo.entries()) ResultData.GuMoLayerInfo[layer - 1 + index] = info;
    this.AllStarNum = CfgGuMoLayerShowList().reduce(
      (total, row) => total + GetGuMoPagodaLayerStars(row.layer),
      0,
    );
    ResultData.GuMoLayerFlush++;
  }

  SetGuMoTowerFundInfo(message: PB_SCRaGuMoTowerFundInfo): void {
    this.ResultData.TrialChengJiuInfo = message;
  }

  /** The floors cleared in this season. */
  GetTrialInfoPassLevel(): number {
    return this.ResultData.TrialInfo.passLevel;
  }

  /** The floor to fight next; the top floor once all are cleared. */
  GetTrialInfoCurLevel(): number {
    const passed = this.GetTrialInfoPassLevel();
    return this.HasNextFloor() ? passed + 1 : passed;
  }

  HasNextFloor(): boolean {
    return Cfg.CfgShiLianPagodaData?.clearance[this.GetTrialInfoPassLevel()] !== undefined;
  }

  /** The stars of all layers of GuMo. */
  GetTrailAllStarNum(): number {
    return this.AllStarNum;
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
    Object.assign(this.GuMoViewInfo, { layerSel: 1, levelSel: 1 });
    this.FinishStarFunc = undefined;
    this.AllStarNum = 0;
  }
}

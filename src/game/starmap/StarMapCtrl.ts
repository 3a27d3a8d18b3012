/*
 * Ties the star map's data to the server and to the rest of the game. Server messages go into
 * StarMapData and StarMapSuperData, and requests leave through SendCSStarMapReq. Changes in the
 * bag, the core crisis and the unlocks grow StarMapData's counter too, because what may be raised
 * can change while the levels stay the same.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PB_CSStarMapReq, PB_SCStarMapInfo, PB_SCStarMapOpRet } from '#proto';
import type { STAR_MAP_REQ_TYPE } from './STAR_MAP_REQ_TYPE';
import { STAR_MAP_RET_TYPE } from './STAR_MAP_RET_TYPE';
import { StarMapData } from './StarMapData';
import { StarMapSuperData } from './StarMapSuperData';
import { GetRedNum } from './starRemind';
import { GetNodeLevelCfg, isSkillNode } from './talentTree';

interface StarMapParams {
  param1?: number;
  param2?: number;
  param3?: number;
  paramlist?: number[];
  param4?: number;
  param5?: number;
}

/** The star map and its talent tree. */
export class StarMapCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCStarMapInfo, this.onSCStarMapInfo),
      receive(PB_SCStarMapOpRet, this.onSCStarMapOpRet),
    ];
  }

  protected override initCtrl(): void {
    const { handleCollector } = this;
    const data = StarMapData.Inst();
    const flush = () => data.flush();
    // The red dot watches this one counter; the registrations below feed the other sources into
    // it.
    handleCollector.Add(RemindRegister.Create(Mod.StarMap.View, data.flush_info, GetRedNum));
    handleCollector.Add(SMDHandle.Create(CoreCrisisData.Inst().flush_info, flush, 'need_flush'));
    handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, flush, 'OtherChange'));
    FunOpen.Inst().RgCheckFunc('StarMapMainView', flush);
  }

  private onSCStarMapInfo(message: PB_SCStarMapInfo): void {
    StarMapData.Inst().SetSCStarMapInfo(message);
    StarMapSuperData.Inst().SetStarSuperInfo(message);
  }

  private onSCStarMapOpRet(message: PB_SCStarMapOpRet): void {
    StarMapData.Inst().SetSCStarMapOpRet(message);
    // The params change meaning with retType: for a point's level-up StarMapData reads them as
    // type, grade, id and level, while a talent uses the first two as route and star.
    const { retType, param1, param2 } = message;
    if (retType === STAR_MAP_RET_TYPE.NEW_SUPER_LEVEL_UP) this.onTalent(param1, param2);
    else if (retType === STAR_MAP_RET_TYPE.NEW_SUPER_RESET) StarMapSuperData.Inst().SetStarSuperInfo();
  }

  /** The window tells about a new skill unless it tells about another talent; what an attribute gains is told here. */
  private onTalent(route: number, star: number): void {
    const data = StarMapSuperData.Inst();
    // The level is stored before the config is looked up, so it is kept even when there is no row
    // and nothing to tell.
    data.SetRouteLevel(route, star);
    const node = GetNodeLevelCfg(route, star);
    if (node === undefined) return;
    const [attr] = node.jihuo_att;
    if (isSkillNode(node)) data.selNodeInfo.star_node ??= node;
    else if (attr !== undefined) PublicPopupCtrl.Inst().CenterAttr2(attr, 1);
  }

  SendCSStarMapReq(reqType: STAR_MAP_REQ_TYPE, params: StarMapParams = {}): void {
    // A param left out goes as 0, which is also a real value: the first type and the first grade
    // are 0.
    const { param1 = 0, param2 = 0, param3 = 0, paramlist = [], param4 = 0, param5 = 0 } = params;
    const message = this.GetProtocol(PB_CSStarMapReq);
    Object.assign(message, { reqType, param1, param2, param3, paramList: paramlist, param4, param5 });
    this.SendToServer(message);
  }
}

import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headWithLevel } from '#game/widgets/heads';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCTerritoryBotNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';

/** A slot on which the player's bots work, at home or elsewhere. */
export class TerritoryInfoItem extends BaseItem<PB_SCTerritoryBotNode> {
  override viewNode = {
    Name: child<UIText>(),
    Icon: child<UILoader>(),
    Level: child<UIText>(),
    Timer: child<TimeMeter>(),
    LeftGroup: child<UIObject>(),
    LeftHead: child<AvatarCell>(),
    LeftNum: child<UIText>(),
    RightGroup: child<UIObject>(),
    RightHead: child<AvatarCell>(),
    RightNum: child<UIText>(),
    DefNone: child<UIObject>(),
    AtkNone: child<UIObject>(),
    BtnReturn: child<UIButton>(),
    GoToGroup: child<UIObject>(),
    BtnGoTo: child<UIButton>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnReturn.onClick(this.OnClickReturn, this);
    this.viewNode.BtnGoTo.onClick(this.OnClickGoTo, this);
  }

  override SetData(work: PB_SCTerritoryBotNode): void {
    super.SetData(work);
    const nodes = this.viewNode;
    const { defenderInfo, defenderNum, attackerInfo, attackerNum, itemSeq, endTime } = work;
    const myId = RoleData.Inst().GetRoleId();
    const isHome = attackerNum > 0 ? attackerInfo?.roleId !== myId : defenderInfo?.roleId === myId;
    const [mine, others] = Language.Territory.TitleList2;
    UH.SetText(nodes.Name, isHome ? mine : others);
    nodes.GoToGroup.visible = !isHome;
    nodes.LeftGroup.visible = defenderNum > 0;
    nodes.DefNone.visible = defenderNum === 0;
    nodes.RightGroup.visible = attackerNum > 0;
    nodes.AtkNone.visible = attackerNum === 0;
    if (defenderNum > 0) nodes.LeftHead.SetData(headWithLevel(defenderInfo));
    if (attackerNum > 0) nodes.RightHead.SetData(headWithLevel(attackerInfo));
    UH.SetText(nodes.LeftNum, defenderNum);
    UH.SetText(nodes.RightNum, attackerNum);
    const row = TerritoryData.Inst().GetItemCfg(itemSeq);
    UH.SetText(nodes.Level, row && Format(Language.Territory.Level, row.item_level));
    UH.SetIcon(nodes.Icon, row?.icon, ICON_TYPE.ITEM);
    if (endTime > 0) nodes.Timer.StampTime(endTime, undefined, undefined, '');
    else nodes.Timer.SetTime('');
  }

  private OnClickReturn(): void {
    const { defenderInfo, itemIndex } = this.GetData();
    if (!defenderInfo) return;
    const data = TerritoryData.Inst();
    askChange(
      `recall ${defenderInfo.roleId} ${itemIndex}`,
      data.FlushData,
      () =>
        data.bot_list?.some(
          (work) => work.defenderInfo?.roleId === defenderInfo.roleId && work.itemIndex === itemIndex,
        ),
      () => TerritoryCtrl.Inst().SendFetchItem(defenderInfo.roleId, itemIndex, 0),
    );
  }

  private OnClickGoTo(): void {
    const { defenderInfo } = this.GetData();
    if (defenderInfo) TerritoryCtrl.Inst().SendTerritoryInfo(defenderInfo.roleId);
    ViewManager.Inst().CloseView('TerritoryInfoView');
  }
}

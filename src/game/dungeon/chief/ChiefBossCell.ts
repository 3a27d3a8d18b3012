/*
 * Shows one level of a chief stage as a list row and turns its buttons into a sweep or a fight.
 * DungeonData has already worked out the flags of the ChiefLevel, so SetData only maps them to
 * visible nodes. A click reads the level back through GetData. A sweep then goes to askSweep for
 * the player's consent, while a fight is sent by DungeonCtrl without a question.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { askSweep } from './ChiefDungeonMopView';
import { DungeonCtrl } from './DungeonCtrl';
import type { ChiefLevel } from './DungeonData';
import { LINGZHU_OP_TYPE } from './LINGZHU_OP_TYPE';

/** A chief: to fight once, then to sweep. */
export class ChiefBossCell extends BaseItem<ChiefLevel> {
  override viewNode = {
    CostImage: child<UILoader>(),
    Cost: child<UIObject>(),
    Num: child<UIText>(),
    Name: child<UIText>(),
    YiTiaoZhan: child<UIObject>(),
    BtnFreeMop: child<UIButton>(),
    BtnMop: child<UIButton>(),
    BtnChallenge: child<UIButton>(),
    LastNum: child<UIText>(),
    LevelNeed: child<UIText>(),
    RewardList: child<UIList>(),
    RedPoint: child<RedPoint>(),
    CapItem: child<MainCapItem>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { BtnFreeMop, BtnMop, BtnChallenge } = this.viewNode;
    // Both buttons can share a handler because at most one of them is visible, and the offer
    // itself carries is_free and the price.
    for (const button of [BtnFreeMop, BtnMop]) button.onClick(this.OnClickMop, this);
    BtnChallenge.onClick(this.OnClickChallenge, this);
  }

  override SetData(level: ChiefLevel): void {
    super.SetData(level);
    const { viewNode: nodes } = this;
    const { LastTime, LevelNeed } = Language.Dungeon;
    const { is_complete, is_free, show_saodang } = level;
    UH.SetText(nodes.Name, level.name);
    UH.GoldIcon(nodes.CostImage, CommonId.Diamond);
    UH.SetText(nodes.Num, level.cost_num);
    UH.SetText(nodes.LastNum, ColorStr(Format(LastTime, level.last_num), level.last_color));
    UH.SetText(nodes.LevelNeed, Format(LevelNeed, level.unlock_level));
    nodes.CapItem.SetData(level.score);
    // Once the level is passed, its first-time rewards turn gray and the sweep rewards follow them
    // in the same list.
    nodes.RewardList.SetData([
      ...Item.DefaultCreateListItem(level.reward_show, { is_num: true, is_gray: is_complete }),
      ...(is_complete ? Item.DefaultCreateListItem(level.sweep_list) : []),
    ]);
    // DungeonData sets show_saodang only on a passed level, so a row shows one of three states.
    // With level 2 passed and sweeps left, level 1 shows YiTiaoZhan, level 2 a sweep button and
    // level 3 the challenge. When the sweeps run out, level 2 shows YiTiaoZhan too.
    nodes.YiTiaoZhan.visible = is_complete && !show_saodang;
    nodes.LastNum.visible = show_saodang;
    nodes.Cost.visible = show_saodang && !is_free;
    nodes.BtnFreeMop.visible = show_saodang && is_free;
    nodes.BtnMop.visible = show_saodang && !is_free;
    nodes.BtnChallenge.visible = !is_complete;
    nodes.BtnChallenge.greyed = !level.is_canchallenge;
    nodes.RedPoint.SetNum(show_saodang);
  }

  private OnClickMop(): void {
    // The request names a stage and no level, which is enough because only the highest passed
    // level of a stage offers sweeps.
    const { name, stage, sweep_list, last_num, is_free, cost_num } = this.GetData();
    askSweep({
      name: Format(Language.Dungeon.MopSureTitle, name),
      item_list: sweep_list,
      last_time: last_num,
      is_free,
      cost_num,
      param_seq: stage,
      count: 1,
    });
  }

  private OnClickChallenge(): void {
    const { unlock_level, is_canchallenge, stage } = this.GetData();
    const { LevelLack, PassLack } = Language.Dungeon;
    // The role level comes first because is_canchallenge is false for a low role as well. In the
    // other order such a player would be told PassLack.
    if (hooks.roleLevel() < unlock_level) PublicPopupCtrl.Inst().Center(LevelLack);
    else if (!is_canchallenge) PublicPopupCtrl.Inst().Center(PassLack);
    else DungeonCtrl.Inst().SendCSLingZhuReq(LINGZHU_OP_TYPE.Fight, stage);
  }
}

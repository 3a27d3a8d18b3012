import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { RoleData } from '#game/role/RoleData';
import type { Currency } from '#game/widgets/Currency';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { GuildPartType, GuildReqType } from './GuildConfig';
import { GuildCtrl, guildRequest } from './GuildCtrl';
import { GuildData } from './GuildData';

const playerActor = 10001;
const trainEffect = 4164141;

/** A body part with its level. */
export class GuildTrainViewShowItem extends BaseItemGB<number> {
  override viewNode = { LevelShow: child<UIText>() };

  override SetData(level: number): void {
    super.SetData(level);
    UH.SetText(this.viewNode.LevelShow, Format(Language.Common.LevelShow, level));
  }
}

/** One type of training: six body parts, each with an attribute that grows with its level. */
abstract class GuildTrainPanel extends BasePanel {
  protected abstract readonly partType: GuildPartType;
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    BtnTrain: child<UIObject>(),
    BtnReset: child<UIObject>(),
    LevelShow: child<UIText>(),
    GpCondition: child<UIObject>(),
    GpNext: child<UIObject>(),
    GpCost: child<UIObject>(),
    CurrencyShow: child<Currency>(),
    UIModelShow: child<UIModelShow>(),
    PartNameShow: child<UIText>(),
    LevelCur: child<UIText>(),
    LevelNext: child<UIText>(),
    AttrNameShow: child<UIText>(),
    AttrCur: child<UIText>(),
    AttrNext: child<UIText>(),
    ConditionShow: child<UIText>(),
    CostIcon: child<UILoader>(),
    CostNum: child<UIText>(),
    ShowItem0: child<GuildTrainViewShowItem>(),
    ShowItem1: child<GuildTrainViewShowItem>(),
    ShowItem2: child<GuildTrainViewShowItem>(),
    ShowItem3: child<GuildTrainViewShowItem>(),
    ShowItem4: child<GuildTrainViewShowItem>(),
    ShowItem5: child<GuildTrainViewShowItem>(),
    UIEffectShow: child<UIEffectShow>(),
    GpMax: child<UIObject>(),
  };

  private get partSelection() {
    return this.view.getController('ItemSel')!;
  }

  /** The chosen part: its level, and the table's rows of this level and the next. */
  private get part() {
    const data = GuildData.Inst();
    const id = this.partSelection.selectedIndex;
    const level = data.GetPartLevels(this.partType)[id] ?? 0;
    const current = data.GetPlayerExerciseInfoByTypeIdLevel(this.partType, id, level);
    const next = data.GetPlayerExerciseInfoByTypeIdLevel(this.partType, id, level + 1);
    return { id, level, current, next };
  }

  override InitPanelData(): void {
    const { BtnClose, BtnTrain, BtnReset, CurrencyShow, UIModelShow } = this.viewNode;
    const data = GuildData.Inst();
    BtnClose.onClick(() => this.parentView.closeView());
    BtnTrain.onClick(this.OnClickTrain, this);
    BtnReset.onClick(this.OnClickReset, this);
    CurrencyShow.SetCurrencyId(data.CfgPlayExerciseCostItem(this.partType), true);
    CurrencyShow.BtnAddShow(false);
    UIModelShow.setPath(ResPath.ActorRole(playerActor), RoleData.Inst().GetAppearanceRes());
    this.partSelection.onChanged(() => this.FlushInfo());
    this.AddSmartDataCare(data.ResultData, () => this.FlushInfo(), 'RoleInfo');
    this.FlushInfo();
  }

  private FlushInfo(): void {
    const { viewNode, partType } = this;
    const { ShowItem0, ShowItem1, ShowItem2, ShowItem3, ShowItem4, ShowItem5 } = viewNode;
    const { GuildTrain } = Language.Guild;
    const data = GuildData.Inst();
    const levels = data.GetPartLevels(partType);
    const total = data.GetPartTotal(partType);
    const { id, level, current, next } = this.part;
    const cells = [ShowItem0, ShowItem1, ShowItem2, ShowItem3, ShowItem4, ShowItem5];
    for (const [index, cell] of cells.entries()) cell.SetData(levels[index]!);
    UH.SetText(viewNode.LevelShow, Format(GuildTrain.LevelShow, total));
    UH.SetText(viewNode.PartNameShow, GuildTrain.PartNames[id]);
    UH.SetText(viewNode.LevelCur, Format(Language.Common.LevelShow, level));
    UH.SetText(viewNode.LevelNext, Format(Language.Common.LevelShow, level + 1));

    const type = (current ?? next)?.part_att[0]?.type ?? 0;
    const shown = (row = next) => AttrHelper.Percent(type, row?.part_att[0]?.add ?? 0);
    UH.SetText(viewNode.AttrNameShow, AttrListName[type]);
    UH.SetText(viewNode.AttrCur, current ? shown(current) : 0);
    UH.SetText(viewNode.AttrNext, next ? shown(next) : 0);

    const needed = next?.part_limit_level ?? 0;
    const cost = next?.exercise[0];
    viewNode.GpCondition.visible = total < needed;
    UH.SetText(viewNode.ConditionShow, Format(GuildTrain.ConditionShow[partType]!, needed));
    viewNode.GpNext.visible = next !== undefined;
    viewNode.GpCost.visible = next !== undefined;
    viewNode.BtnTrain.visible = next !== undefined;
    viewNode.GpMax.visible = next === undefined;
    UH.SetIcon(viewNode.CostIcon, cost && Item.GetIconId(cost.item_id), ICON_TYPE.ITEM);
    UH.SetText(viewNode.CostNum, cost?.num);
  }

  private OnClickTrain(): void {
    const { partType } = this;
    const { id, level, current, next } = this.part;
    const data = GuildData.Inst();
    const { type = 0, add = 0 } = next?.part_att[0] ?? {};
    const gain = add - (current?.part_att[0]?.add ?? 0);
    askOnce(
      `guild training ${partType} ${id}`,
      data.ResultData,
      () => data.GetPartLevels(partType)[id] === level + 1,
      () => GuildCtrl.Inst().SendGuildExercise(partType, id),
      (hasRisen) => {
        if (!hasRisen) return;
        tellAttrs([{ type, add: gain }], true);
        if (!this.view.isDisposed) this.viewNode.UIEffectShow.PlayEff(trainEffect);
      },
    );
  }

  private OnClickReset(): void {
    const { partType } = this;
    const price = GuildData.Inst().CfgOtherRebuild();
    if (price === undefined) return;
    PublicPopupCtrl.Inst().AskFirst(guildRequest(GuildReqType.exercise_reset, partType), () => ({
      desc: Format(Language.Guild.GuildTrain.ResetTips, price.num, Item.GetName(price.item_id)),
      type: DialogTipsTypes.guild_train_reset,
      cb: () => GuildCtrl.Inst().SendGuildReqExerciseReset(partType),
    }));
  }
}

export class GuildTrainPrimaryPanel extends GuildTrainPanel {
  protected override readonly partType = GuildPartType.primary;
}

export class GuildTrainAdvancedPanel extends GuildTrainPanel {
  protected override readonly partType = GuildPartType.advanced;
}

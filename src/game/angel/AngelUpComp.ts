/*
 * Draws the page for raising the angel's level and grade, and plays the rise. FlushAll redraws
 * everything from AngelData and remembers the level and grade it showed, so that a later call can
 * tell a rise from a plain refresh. A click on BtnUp sends one request and puts Block up until the
 * rise is shown or the request ends unanswered. When several levels come at once, FlushBaoJi
 * stores the level to reach, and each PlayBaoJiCall lets one more count until the page is there.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child, childList } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import type { Item } from '../bag/Item';
import { AngelCtrl } from './AngelCtrl';
import { AngelData, type AngelPip } from './AngelData';
import { AngelReqType } from './AngelReqType';
import type { BaoJiComp } from './BaoJiComp';
import type { HolAttireCostCell } from './HolAttireCostCell';
import { HolAttireUpView } from './HolAttireUpView';

const anchor = 'BtnAngelUp';
const levelEffect = 4164059;
const pipEffect = 4164112;
const slotCount = 4;

export class AngelProCell extends BaseItem<AngelPip> {
  override viewNode = { Icon: child<UILoader>(), UIEffectShow: child<UIEffectShow>() };

  override SetData(pip: AngelPip): void {
    super.SetData(pip);
    const { Icon, UIEffectShow } = this.viewNode;
    UH.SpriteName(Icon, 'Angel', pip.val === 1 ? 'JinDuLv' : 'JinDuDi');
    // An effect started for an earlier pip would otherwise go on after the cell gets a new one.
    UIEffectShow.StopAllEff();
    if (pip.is_effect) UIEffectShow.PlayEff(pipEffect);
  }
}

interface SlotShow {
  item_data: Item;
  red: number;
}

/** A slot of holy attire; without a piece it shows that it is empty. */
export class AngelHolAttireItem extends BaseItemGB<SlotShow | undefined> {
  override viewNode = { Cell: child<ItemCell>(), ImgEmpty: child<UIObject>(), RedPoint: child<RedPoint>() };

  override SetData(slot: SlotShow | undefined): void {
    super.SetData(slot);
    const { Cell, ImgEmpty, RedPoint } = this.viewNode;
    ImgEmpty.visible = slot === undefined;
    Cell.SetData(slot?.item_data);
    RedPoint.SetNum(slot?.red ?? 0);
  }
}

/** The page on which the angel's level and grade rise. */
export class AngelUpComp extends BaseItem {
  override viewNode = {
    TxtName: child<UIText>(),
    Icon: child<UILoader>(),
    TxtLevel: child<UIText>(),
    TxtStep: child<UIText>(),
    ProList: child<UIList>(),
    TxtAttr: child<UIText>(),
    AttrList: child<UIList>(),
    GpCost: child<UIObject>(),
    Cost: child<HolAttireCostCell>(),
    BtnUp: child<CommonButtonBuy>(),
    BtnAttr: child<UIObject>(),
    ImgMax: child<UIObject>(),
    UIEffectShow: child<UIEffectShow>(),
    BaoJi: child<BaoJiComp>(),
    Block: child<UIObject>(),
    Slot: childList<AngelHolAttireItem>(slotCount),
  };
  /** The level at which the levels that were gained at once end. */
  private baoji_level = 0;
  /** What was shown last. */
  private angel_level: number | undefined;
  private angel_order: number | undefined;

  InitData(): void {
    const { BtnUp, BtnAttr, Slot } = this.viewNode;
    BtnUp.onClick(this.sendUp, this);
    BtnAttr.onClick(this.OpenAttr, this);
    for (const [slot, cell] of Slot.entries()) cell.onClick(() => this.openHolAttireUp(slot));
    hooks.guideAnchor(anchor, BtnUp);
  }

  FlushAll(): void {
    const { TxtName, Icon, TxtLevel, TxtStep, AttrList, Slot } = this.viewNode;
    const data = AngelData.Inst();
    const level = data.GetAngelLevel();
    UH.SetText(TxtLevel, `Lv.${level}`);
    UH.SetText(TxtStep, Language.Common.level + level);
    AttrList.SetData(data.GetNextLvAttList());
    UH.SetText(TxtName, data.GetAngelName());
    UH.SetIcon(Icon, data.GetAngelResCfg()?.fazhen_show, ICON_TYPE.FaZhen);
    this.followLevel();
    this.showCost();
    for (const [slot, cell] of Slot.entries()) {
      cell.SetData(
        data.IsEquip(slot)
          ? { item_data: data.GetEquipCellData(slot), red: data.GetAngelEquipUpRed(slot) }
          : undefined,
      );
    }
  }

  /**
   * Compares the angel with what was shown last and reacts to a difference. While several levels
   * land, Block stays up until the last: going from 10 to 13, it remains at 11 and 12 and goes at
   * 13. A single rise or a new grade lifts it at once, since the level is then not below
   * baoji_level.
   */
  private followLevel(): void {
    const { Block, UIEffectShow, ProList } = this.viewNode;
    const data = AngelData.Inst();
    const { angelLevel, angelGrade } = data.Info;
    const isFirst = this.angel_level === undefined;
    const isChanged = angelLevel !== this.angel_level || angelGrade !== this.angel_order;
    if (data.IsMaxLevel() || (isChanged && angelLevel >= this.baoji_level)) Block.visible = false;
    if (!isChanged) return;
    this.angel_level = angelLevel;
    this.angel_order = angelGrade;
    // Steps up to baoji_level get the effect, which covers levels landing one by one; a later
    // single rise goes past it and gets none.
    ProList.SetData(data.GetAngelUpPro(angelLevel <= this.baoji_level));
    // The first drawing has nothing to compare with, so it is no rise and stays without effect and
    // sound.
    if (isFirst) return;
    UIEffectShow.PlayEff(levelEffect);
    AudioManager.Inst()?.Play(AudioTag.ShengJi);
  }

  private showCost(): void {
    const { GpCost, Cost, ImgMax, BtnUp, TxtAttr } = this.viewNode;
    const { grade_add, level_add } = Language.Angel;
    const data = AngelData.Inst();
    const cost = data.GetAngelUpCostData();
    const isGrade = data.GetIsJinJie() !== undefined;
    GpCost.visible = cost !== undefined;
    ImgMax.visible = cost === undefined;
    UH.SetText(TxtAttr, isGrade ? grade_add : level_add);
    // Without a further step there is no cost to draw, and the button keeps its last title and
    // dot.
    if (cost === undefined) return;
    Cost.SetData(cost);
    BtnUp.SetTitle(isGrade ? Language.Common.up_grade : Language.Common.up_level);
    BtnUp.ShowRedPoint(data.GetAngelUpRed() > 0);
  }

  /** Several levels came at once: they land one by one. */
  FlushBaoJi(): void {
    const data = AngelData.Inst();
    // angelLevel has not moved yet, so 10 with 3 gained gives 13. The sum must be stored now,
    // because the first RaiseLevel sets baoji back to 0.
    this.baoji_level = data.Info.angelLevel + data.baoji;
    this.viewNode.BaoJi.SetBaoJiNum(data.baoji, () => this.PlayBaoJiCall());
  }

  PlayBaoJiCall(): void {
    const data = AngelData.Inst();
    // The check keeps a surplus call from counting a level that was not gained.
    if (data.Info.angelLevel < this.baoji_level) data.RaiseLevel();
  }

  sendUp(): void {
    const data = AngelData.Inst();
    if (isHeldByCore(CoreCrisisType.Angel, data.GetAngelNextLevel())) return;
    const lacking = this.viewNode.Cost.FlushNum();
    if (lacking !== undefined) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(lacking);
      return;
    }
    const { Block } = this.viewNode;
    // These numbers are copied before the request because results change the same info object in
    // place; hasRisen compares against them.
    const { angelLevel, angelGrade } = data.Info;
    // A gain of several levels leaves angelLevel as it is at first, so baoji above 0 has to count
    // as an answer too.
    const hasRisen = () =>
      data.baoji > 0 || data.Info.angelLevel !== angelLevel || data.Info.angelGrade !== angelGrade;
    // At a level that has a gate, the grade comes first: if level 10 asks for grade 1, the request
    // is GRADE_UP until the angel has that grade, then LEVEL_UP.
    const reqType = data.GetIsJinJie() === undefined ? AngelReqType.LEVEL_UP : AngelReqType.GRADE_UP;
    const isAsked = askOnce(
      'angel up',
      data.result_info,
      hasRisen,
      () => AngelCtrl.Inst().SendAngelReq(reqType),
      (isAnswered) => {
        // Without an answer no rise follows, so followLevel would not lift the block.
        if (!isAnswered) Block.visible = false;
      },
    );
    // Block goes up just when a request was really made. After an answer it is left to
    // followLevel, which waits for the levels to land.
    if (isAsked) Block.visible = true;
  }

  OpenAttr(): void {
    ViewManager.Inst().OpenView('RoleAttrView', { attrList: AngelData.Inst().GetAllAttr2() });
  }

  openHolAttireUp(slot: number): void {
    // An empty slot has no piece to raise, so it gives a hint instead of the window.
    if (AngelData.Inst().IsEquip(slot)) ViewManager.Inst().OpenView(HolAttireUpView, slot);
    else PublicPopupCtrl.Inst().Center(Language.Angel.tip);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Clears the anchor set in InitData, so that the guide no longer points at the button of a
    // destroyed page.
    hooks.guideAnchor(anchor, null);
  }
}

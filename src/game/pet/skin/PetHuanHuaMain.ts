/*
 * Runs the skin window, where the player picks a grade and a skin, looks at its model and skills,
 * and unlocks, raises or wears it. Choosing a grade fills cloths, choosing a skin sets shown, and
 * Flush redraws everything from these two and the player's records. Clicks in the list, the arrows
 * and the watched results all end in Flush. The grade is kept in PetClothData and outlasts the
 * window, while cloths and shown belong to this one opening.
 */
import { Language } from '#config/Language';
import type { PetClothRow } from '#config/tables/advance';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { PetRelicsView } from '../relics/PetRelicsView';
import { ClothRise } from './ClothRise';
import { skinNeedText } from './itemNeed';
import { ClothQuality, PetClothData } from './PetClothData';
import { PetHuanHuaCell, PetHuanHuaSkillItem } from './PetHuanHuaCells';
import { PetHuanHuaSkillUpView } from './PetHuanHuaSkillUpView';
import { PetHuanHuaTips } from './PetHuanHuaTips';
import { wearCloth } from './wearCloth';

/** Where the button that raises a skin stands with its red dot: beside the one that puts it on, or alone. */
const placesOfUp = { beside: [449, 669], alone: [270, 518] } as const;

/** The pet skins: a look at each, its skills, and what unlocks, raises or puts it on. */
@registView
export class PetHuanHuaMain extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetHuanHua',
    ViewName: 'PetHuanHuaMainView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.None,
  };
  protected override extendsCfg = [
    { ResName: 'PetHuanHuaCell', ExtendsClass: PetHuanHuaCell },
    { ResName: 'PetHuanHuaSkillItem', ExtendsClass: PetHuanHuaSkillItem },
  ];
  protected override viewNode = {
    BtnRight: child<UIObject>(),
    BtnLeft: child<UIObject>(),
    LbPetName: child<UIText>(),
    LbLevel: child<UIText>(),
    uiModelShow: child<UIModelShow>(),
    BtnReturn: child<UIObject>(),
    GpUnlocked: child<UIObject>(),
    BtnUnlocked: child<UIObject>(),
    ItemNeed: child<ItemCell>(),
    GpUpLevel: child<UIObject>(),
    BtnReplace: child<UIObject>(),
    BtnUpLevel: child<CommonButtonBuy>(),
    ListRes: child<UIList>(),
    ListSkill: child<UIList>(),
    BtnShishi: child<UIButton>(),
    BtnChaunShuo: child<UIButton>(),
    redUpLevel: child<RedPoint>(),
    redUnlocked: child<RedPoint>(),
    LbNum: child<UIText>(),
    BtnYhh: child<UIObject>(),
    EffectShow: child<UIEffectShow>(),
    ModelShow: child<UIModelShow>(),
    LevelEffect: child<UIObject>(),
    BtnRelics: child<UIObject>(),
  };
  private readonly data = PetClothData.Inst();
  private cloths: PetClothRow[] = [];
  private shown: PetClothRow | undefined;
  private rise: ClothRise | undefined;

  override InitData(): void {
    const { viewNode: nodes } = this;
    // Made here because it needs the nodes; it also hides the effect's stage at once.
    this.rise = new ClothRise(nodes.LevelEffect, nodes.EffectShow);
    nodes.BtnReturn.onClick(() => this.closeView());
    nodes.BtnLeft.onClick(() => this.step(-1));
    nodes.BtnRight.onClick(() => this.step(1));
    nodes.BtnShishi.onClick(() => this.showQuality(ClothQuality.Epic));
    nodes.BtnChaunShuo.onClick(() => this.showQuality(ClothQuality.Legend));
    nodes.BtnUpLevel.onClick(() => ViewManager.Inst().OpenView(PetHuanHuaSkillUpView, this.shown));
    nodes.BtnReplace.onClick(this.OnClickWear, this);
    nodes.BtnUnlocked.onClick(this.OnClickUnlock, this);
    nodes.BtnRelics.onClick(() => ViewManager.Inst().OpenView(PetRelicsView, { cloth_id: this.shown?.id }));
    nodes.ListRes.on(UIEvent.ClickItem, (cell: PetHuanHuaCell) => this.show(cell.GetData()));
    const { ResultData } = PetData.Inst();
    const flush = () => this.Flush();
    // One redraw answers all three flags: it reads the records afresh and need not know what has
    // changed.
    this.AddSmartDataCare(ResultData, flush, 'flush_cloth_up', 'flush_cloth_wear', 'flush_cloth_red');
    // Opens at the grade that was left, but at its first skin and not at the one last looked at.
    this.showQuality(this.data.CurQualityIndex);
  }

  // ---- choosing

  private showQuality(quality: ClothQuality): void {
    // Stored before anything is drawn, because Flush reads it back to mark the tab.
    this.data.CurQualityIndex = quality;
    this.cloths = this.data.GerAllPetClothData(quality);
    this.show(this.cloths[0]);
    this.viewNode.ListRes.scrollToView(0);
  }

  /**
   * Moves by one skin, with -1 for left and 1 for right. At either end there is no skin at the new
   * position and nothing happens: with five skins, a step of 1 from place 4 asks for place 5 and
   * returns.
   */
  private step(by: number): void {
    // indexOf compares by identity, so shown must be a row out of cloths and not a copy.
    const position = this.cloths.indexOf(this.shown!) + by;
    if (this.cloths[position] === undefined) return;
    this.show(this.cloths[position]);
    // One further, to show that there are more.
    const beyond = this.cloths[position + by] === undefined ? position : position + by;
    // With five skins, a step from place 1 to 2 scrolls to 3, while a step from 3 to 4 stays with
    // 4, as nothing follows.
    this.viewNode.ListRes.scrollToView(beyond, true);
  }

  private show(cloth: PetClothRow | undefined): void {
    this.shown = cloth;
    if (cloth === undefined) return;
    const { uiModelShow, ModelShow, LbPetName } = this.viewNode;
    // The paths are set here and not in Flush, so a redraw after a result leaves the models alone.
    for (const model of [uiModelShow, ModelShow]) model.setPath(ResPath.Npc(cloth.res_id));
    UH.SetText(LbPetName, cloth.name);
    this.Flush();
  }

  // ---- showing

  private Flush(): void {
    const { ListRes, BtnShishi, BtnChaunShuo } = this.viewNode;
    // The list is set even though cloths may be the same, since its cells read locks and dots only
    // then. The selection follows, to be placed on the rows just given.
    ListRes.SetData(this.cloths);
    if (this.shown === undefined) return;
    ListRes.selectedIndex = this.cloths.indexOf(this.shown);
    BtnShishi.selected = this.data.CurQualityIndex === ClothQuality.Epic;
    // There are just two grades, so the second tab is the opposite of the first.
    BtnChaunShuo.selected = !BtnShishi.selected;
    for (const tab of [BtnShishi, BtnChaunShuo]) tab.color = tab.selected ? COLORS.Yellow1 : COLORS.Yellow4;
    this.showDetails(this.shown);
  }

  private showDetails({ id }: PetClothRow): void {
    const { ListSkill, GpUpLevel, GpUnlocked, LbLevel, BtnYhh, redUpLevel, redUnlocked } = this.viewNode;
    const record = this.data.clothOf(id);
    const isLocked = record === undefined;
    // A locked skin shows its skills as they are at level 1, which is what unlocking gives,
    // although the level text below says 0.
    ListSkill.SetData(this.data.GetSkillDataByIdAndLevel(id, record?.level ?? 1));
    UH.SetText(LbLevel, Format(Language.Common.LevelShow, record?.level ?? 0));
    GpUpLevel.visible = !isLocked;
    GpUnlocked.visible = isLocked;
    // A petIndex above 0 means that some pet wears the skin, which need not be the one on show.
    BtnYhh.visible = !isLocked && record.petIndex > 0;
    // canRise answers for unlocking and raising alike, so its result goes to the one dot that fits
    // and the other is cleared.
    redUpLevel.SetNum(isLocked ? 0 : this.data.canRise(id));
    redUnlocked.SetNum(isLocked ? this.data.canRise(id) : 0);
    if (isLocked) this.showCost(id);
    else this.showButtons(id, record.level, record.petIndex === PetData.Inst().CurShowPetIndex);
  }

  /**
   * Only for a skin that the player has. If the pet on show already wears it, BtnReplace goes away
   * and the other button moves with its dot to the place for one alone, x 270 and 518 instead of
   * 449 and 669.
   */
  private showButtons(id: number, level: number, isWornHere: boolean): void {
    const { BtnReplace, BtnUpLevel, redUpLevel } = this.viewNode;
    const { BtnTitle1, BtnTitle2 } = Language.PetHuanHua;
    // The highest level is found by a missing row: if the table ends at level 5, a skin at 5 looks
    // for 6, finds none, and the button is disabled with its other title.
    const isHighest = this.data.GetUpSkillLevelData(id, level + 1) === undefined;
    BtnReplace.visible = !isWornHere;
    [BtnUpLevel.x, redUpLevel.x] = isWornHere ? placesOfUp.alone : placesOfUp.beside;
    BtnUpLevel.SetTitle(isHighest ? BtnTitle2 : BtnTitle1);
    BtnUpLevel.enabled = !isHighest;
  }

  private showCost(id: number): void {
    const { ItemNeed, LbNum } = this.viewNode;
    // Unlocking counts as reaching level 1, so its price is in the same table as those of the
    // later levels.
    const need = this.data.GetUpSkillLevelData(id, 1) ?? 0;
    ItemNeed.SetData(Item.Create({ item_id: id, num: need }, { is_num: true }));
    UH.SetText(LbNum, skinNeedText(id, need));
  }

  // ---- what the buttons do

  private OnClickWear(): void {
    const record = this.data.clothOf(this.shown!.id);
    if (record === undefined) return;
    // The button is hidden when the pet on show wears the skin, so a petIndex above 0 here points
    // to another pet, and PetHuanHuaTips opens first. A free skin is put on at once.
    if (record.petIndex > 0) ViewManager.Inst().OpenView(PetHuanHuaTips, record.itemId);
    else wearCloth(record.itemId);
  }

  private OnClickUnlock(): void {
    const { id } = this.shown!;
    // A skin is paid for with the item of the same id, so the notice can take the skin's id. The
    // unlock itself is sent only after the effect's pause.
    if (this.data.canRise(id) === 0) PublicPopupCtrl.Inst().ItemNotEnoughNotice(id);
    else this.rise?.begin(id, Language.PetHuanHua.Tip2);
  }

  override CloseCallBack(): void {
    // Closing during the pause cancels the timer, and the skin is then not asked for. A request
    // that has already gone out is not taken back.
    this.rise?.end();
  }
}

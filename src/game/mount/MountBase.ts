/*
 * Keeps the id of one mount on show and draws the whole page from the detail looked up for it.
 * Clicks in the list and the two arrows change that id; the buttons send requests for that mount.
 * Costs are checked before asking, and levelling and unlocking celebrate only once the request is
 * done. Changes of the mount data run the flush, which fetches the rows again, keeps the choice
 * where it can and redraws the page.
 */
import { Language } from '#config/Language';
import type { MountCfgRow } from '#config/tables/growth';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagCtrl } from '#game/bag/BagCtrl';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { tellLack } from '#game/bag/lacks';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { UpLevelShowView } from '#game/dialogs/UpLevelShowView';
import type { CommonButton } from '#game/widgets/CommonButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { askStep } from './askStep';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountAwakeView } from './MountAwakeView';
import { MountCtrl } from './MountCtrl';
import { MountData, noMount } from './MountData';
import { MountExploreView } from './MountExploreView';
import { type MountShowCellMain, showMount } from './MountShowCell';
import { GetMountExploreRed } from './mountExplore';
import {
  GetMainMountList,
  GetMountDetail,
  GetMountLevelChange,
  gains,
  type MountDetail,
  type MountRow,
} from './mountList';

const { Yellow2, Red5 } = COLORSTR;
const unlockEffect = '4164050';
/**
 * The full length of the progress bar: step 3 fills three fifths of it.
 */
const stepsOfStage = 5;
/**
 * Tutorial names on the left, names of nodes on the right. InitPanel registers each pair and
 * ClosePanel clears each name, so a new entry here is covered by both.
 */
const anchors = {
  MountMainBtnLevelUp: 'BtnLevelUp',
  MountMainBtnUnlock: 'BtnUnlock',
  MountMainBtnRideOn: 'BtnRide',
} as const;

/** What says something of the mount on show. */
const ofMount = ['ImgRiding', 'BtnRide', 'ImgMax', 'GpLevel', 'GpUnlock'] as const;

/** The page on which mounts are unlocked, raised and ridden. */
export class MountBase extends BasePanel {
  protected override viewNode = {
    Model: child<UIModelShow>(),
    UIEffectShow: child<UIEffectShow>(),
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    BtnRide: child<UIObject>(),
    ImgRiding: child<UIObject>(),
    BtnExplore: child<CommonButton>(),
    BtnAwake: child<CommonButton>(),
    MountList: child<UIList>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    AttrList: child<UIList>(),
    ImgMax: child<UIObject>(),
    GpLevel: child<UIObject>(),
    TxtStage: child<UIText>(),
    ProBar: child<UIProgressBar>(),
    CostIcon: child<UILoader>(),
    TxtCost: child<UIText>(),
    BtnLevelUp: child<CommonButtonBuy>(),
    GpUnlock: child<UIObject>(),
    UnlockCell: child<ItemCell>(),
    TxtUnlockName: child<UIText>(),
    TxtUnlock: child<UIText>(),
    BtnUnlock: child<CommonButtonBuy>(),
    PieceCell: child<ItemCell>(),
    TxtPieceName: child<UIText>(),
    TxtPiece: child<UIText>(),
    BtnCompose: child<CommonButtonBuy>(),
  };
  /**
   * The same rows in the same order as in MountList, since the arrows use the list's selected
   * index to look in here.
   */
  private rows: MountRow[] = [];
  /**
   * Starts without a mount; the first flush then picks the first row.
   */
  private showing_id = noMount;

  override InitPanel(): void {
    const nodes = this.viewNode;
    nodes.BtnRide.onClick(this.OnClickRideOn, this);
    nodes.BtnExplore.onClick(() => ViewManager.Inst().OpenView(MountExploreView));
    nodes.BtnAwake.onClick(this.OnClickWake, this);
    nodes.BtnLevelUp.onClick(this.BtnLevelUp, this);
    nodes.BtnUnlock.onClick(this.BtnUnlock, this);
    nodes.BtnCompose.onClick(this.onComposeClick, this);
    nodes.BtnLeft.onClick(() => this.step(-1));
    nodes.BtnRight.onClick(() => this.step(1));
    for (const [anchor, name] of Object.entries(anchors)) hooks.guideAnchor(anchor, nodes[name]);
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flush(), 'needflush');
    this.rows = GetMainMountList();
    // The click handler is given with this first filling; flush later passes the rows alone.
    nodes.MountList.SetData(this.rows, (cell: MountShowCellMain) => this.ClickMount(cell.GetData().id));
    this.flush();
  }

  private flush(): void {
    const { MountList } = this.viewNode;
    this.rows = GetMainMountList();
    // A mount that has left the list gives way to the first row, and an empty list to noMount.
    // This comes before the selection below, which searches for the id.
    if (!this.rows.some(({ id }) => id === this.showing_id)) this.showing_id = this.rows[0]?.id ?? noMount;
    MountList.SetData(this.rows);
    MountList.selectedIndex = this.rows.findIndex(({ id }) => id === this.showing_id);
    this.flushInfoPanel();
  }

  /**
   * Leaves the list's selection alone, so a caller that isn't a click on a row must move it
   * itself, as step does.
   */
  ClickMount(id: number): void {
    this.showing_id = id;
    this.flushInfoPanel();
  }

  /** To the mount beside the one on show. */
  private step(by: number): void {
    const { MountList } = this.viewNode;
    // Past either end there is no row and nothing happens: with three rows, index 2 and a step of
    // 1 look for row 3. With nothing selected the index is -1, so a step to the right lands on the
    // first row.
    const next = this.rows[MountList.selectedIndex + by];
    if (next === undefined) return;
    MountList.selectedIndex += by;
    MountList.scrollToView(MountList.selectedIndex, true);
    this.ClickMount(next.id);
  }

  // ---- the mount on show

  private get detail(): MountDetail | undefined {
    // Looks the detail up anew at each access. The methods below therefore read it once into a
    // constant and work with that one answer throughout.
    return GetMountDetail(this.showing_id);
  }

  flushInfoPanel(): void {
    const nodes = this.viewNode;
    const { detail } = this;
    if (detail === undefined) {
      // The other nodes keep their last content. Each of these five gets its visibility back
      // further on, here or in showLevelUp and showUnlock; a name added to the list needs the
      // same, or it would stay hidden.
      for (const name of ofMount) nodes[name].visible = false;
      return;
    }
    const { id, level, grade, cur_g_cfg, awake_red } = detail;
    // Grade 0 stands for a locked mount. It can't be ridden, and it shows the group for unlocking
    // in place of the one for levels.
    const isUnlocked = grade > 0;
    const isRidden = MountData.Inst().GetMountIsRideOn(id);
    nodes.Model.setPath(ResPath.Ride(cur_g_cfg.mount_res));
    showMount(nodes.QuaIcon, nodes.Icon, id, cur_g_cfg.color);
    UH.SetText(nodes.TxtName, cur_g_cfg.name);
    UH.SetText(nodes.TxtLevel, Language.Mount.LvTitle + level);
    nodes.ImgRiding.visible = isRidden;
    nodes.BtnRide.visible = isUnlocked && !isRidden;
    nodes.BtnExplore.ShowRedPoint(GetMountExploreRed());
    // Awakening and unlocking are the same request at the same cost and share this flag. For a
    // locked mount the dot belongs on BtnUnlock, so it is held back here.
    nodes.BtnAwake.ShowRedPoint(isUnlocked && awake_red);
    nodes.AttrList.SetData(GetMountLevelChange(detail));
    this.showLevelUp(detail);
    this.showUnlock(detail);
    this.showFragments(detail);
  }

  private showLevelUp({ grade, cur_cfg, next_cfg, levelCost, level_red }: MountDetail): void {
    const { ImgMax, GpLevel, ProBar, TxtStage, CostIcon, TxtCost, BtnLevelUp } = this.viewNode;
    // No row for a next level means the highest one. Of the rest, only an unlocked mount shows the
    // level group, so a locked mount with levels ahead shows neither this group nor the mark for
    // the maximum.
    const isMax = next_cfg === undefined;
    const { stage, step } = stageOf(cur_cfg);
    ImgMax.visible = isMax;
    GpLevel.visible = !isMax && grade > 0;
    ProBar.max = stepsOfStage;
    ProBar.value = step;
    UH.SetText(TxtStage, Format(Language.Mount.LevelShow, stage, step));
    UH.SetIcon(CostIcon, Item.GetIconId(levelCost.item_id), ICON_TYPE.ITEM);
    UH.SetText(TxtCost, heldText(levelCost, Yellow2, Red5));
    BtnLevelUp.ShowRedPoint(level_red);
  }

  private showUnlock({ grade, gradeCost, awake_red }: MountDetail): void {
    const { GpUnlock, UnlockCell, TxtUnlockName, TxtUnlock, BtnUnlock } = this.viewNode;
    // The exact counterpart of the grade check for GpLevel, so the two groups are never visible
    // together.
    GpUnlock.visible = grade === 0;
    UnlockCell.SetData(Item.Create({ item_id: gradeCost.item_id }, { is_click: false }));
    UH.SetText(TxtUnlockName, Item.GetName(gradeCost.item_id));
    UH.SetText(TxtUnlock, heldText(gradeCost, Yellow2, Red5));
    BtnUnlock.ShowRedPoint(awake_red);
  }

  private showFragments({ pieceCost, pice_red }: MountDetail): void {
    const { PieceCell, TxtPieceName, TxtPiece, BtnCompose } = this.viewNode;
    // The cell is there to be looked at: it is created with clicking switched off, like the one
    // for unlocking.
    PieceCell.SetData(Item.Create({ item_id: pieceCost.item_id }, { is_click: false }));
    UH.SetText(TxtPieceName, Item.GetName(pieceCost.item_id));
    UH.SetText(TxtPiece, heldText(pieceCost, Yellow2, Red5));
    BtnCompose.ShowRedPoint(pice_red);
  }

  // ---- buttons

  BtnLevelUp(): void {
    const { detail } = this;
    // Covers both a missing detail and a mount at its highest level.
    if (detail?.next_cfg === undefined) return;
    const { levelCost, next_cfg } = detail;
    // The cost is checked first, so a lack of items is told even when the core would hold the
    // mount back. The core is asked about the level to be reached, not the present one.
    if (Item.GetNum(levelCost.item_id) < levelCost.num) tellLack(levelCost.item_id);
    else if (!isHeldByCore(CoreCrisisType.Mount, next_cfg.level)) {
      askStep(MOUNR_REQ_TYPE.LEVEL_UP, detail, (isDone) => {
        // The page may be gone by the time the answer comes; then there is nothing left to
        // celebrate on.
        if (isDone && !this.view.isDisposed) this.celebrateLevel(detail);
      });
    }
  }

  private celebrateLevel(before: MountDetail): void {
    const { GradeTitle, LevelTitle } = Language.Mount;
    const former = stageOf(before.cur_cfg);
    // The former stage comes from the detail kept since before the request, the new one from a
    // fresh lookup. Taking both from the same detail would show no progress.
    const now = stageOf(GetMountDetail(before.id)?.cur_cfg);
    AudioManager.Inst()?.Play(AudioTag.ShengJi);
    tellAttrs(gains(GetMountLevelChange(before)), true);
    ViewManager.Inst().OpenView(UpLevelShowView, {
      level_before: former.stage,
      level_w_b: GradeTitle,
      plus_before: former.step,
      plus_w_b: LevelTitle,
      level_after: now.stage,
      level_w_a: GradeTitle,
      plus_after: now.step,
      plus_w_a: LevelTitle,
    });
  }

  BtnUnlock(): void {
    const { detail } = this;
    if (detail === undefined) return;
    const { item_id, num } = detail.gradeCost;
    // Unlocking is the step up from grade 0, so it costs the gradeCost that MountAwakeView also
    // charges for later grades.
    if (Item.GetNum(item_id) < num) {
      tellLack(item_id, Language.Mount.UnLockItemLackError);
      return;
    }
    askStep(MOUNR_REQ_TYPE.GRADE_UP, detail, (isDone) => {
      // Effect, sound and message belong to a page that is still there. The page's new state is
      // not drawn here but by the flush that follows the mount data.
      if (!isDone || this.view.isDisposed) return;
      this.viewNode.UIEffectShow.PlayEff(unlockEffect);
      AudioManager.Inst()?.Play(AudioTag.JiHuo);
      PublicPopupCtrl.Inst().Center(Language.Mount.AwakenSuccess);
    });
  }

  onComposeClick(): void {
    const { detail } = this;
    if (detail === undefined) return;
    const { item_id, num } = detail.pieceCost;
    // Remembered before the request, so that a count differing from it, higher or lower, shows
    // that the fragments were used.
    const held = Item.GetNum(item_id);
    // The flag behind the button's red dot decides here too, so the dot and the button agree on
    // when composing is possible.
    if (!detail.pice_red) tellLack(item_id, Language.Mount.ComposeError);
    else {
      askOnce(
        `mount fragments ${item_id}`,
        MountData.Inst().flush_info,
        () => Item.GetNum(item_id) !== held,
        () => BagCtrl.Inst().SendUseItem(item_id, num),
      );
    }
  }

  OnClickRideOn(): void {
    const data = MountData.Inst();
    // Copied because the player may move on to another mount while the request is under way; the
    // check and the request must both mean the one that was clicked.
    const id = this.showing_id;
    if (id === noMount) return;
    askOnce(
      `ride ${id}`,
      data.flush_info,
      () => data.GetMountIsRideOn(id),
      () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.SET_APP, id),
    );
  }

  OnClickWake(): void {
    const { detail } = this;
    if (detail === undefined) return;
    // A locked mount has no grade to raise yet, so it gets a message instead of the window. The id
    // goes along, so that the window opens on the same mount.
    if (detail.grade > 0) ViewManager.Inst().OpenView(MountAwakeView, { link_id: detail.id });
    else PublicPopupCtrl.Inst().Center(Language.Mount.UnlockError);
  }

  override ClosePanel(): void {
    // Takes back what InitPanel registered, so the tutorial doesn't go on pointing at nodes of a
    // closed page.
    for (const anchor of Object.keys(anchors)) hooks.guideAnchor(anchor, null);
  }
}

/** Levels are counted in stages of five steps; both are 0 before the first level. */
function stageOf(row: MountCfgRow | undefined): { stage: number; step: number } {
  // A row with show_mount_level 3 and mount_level 2 gives stage 3, step 2.
  return { stage: row?.show_mount_level ?? 0, step: row?.mount_level ?? 0 };
}

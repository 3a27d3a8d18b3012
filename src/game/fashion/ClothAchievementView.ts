/*
 * Shows the ladder of rewards for skin levels, with a button on each row that is not yet
 * activated, and the sum of what the activated rows give. The window keeps no state of its own: it
 * reads ClothAchievementData on each redraw. A click sends a request through ClothAchievementCtrl,
 * the server's answer raises `FlushInfo`, and that redraws both lists and plays an effect.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { AchieveTaskRow } from '#config/tables/role';
import { Format } from '#framework/helpers/Format';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ClothAchievementCtrl } from './ClothAchievementCtrl';
import { ClothAchievementData } from './ClothAchievementData';

const refreshEffect = 4169047;

class ClothAchievementViewAttrItem1 extends BaseItem<AttrAmount> {
  override viewNode = { TxtName: child<UIText>(), TxtNum: child<UIText>() };

  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.TxtName, `${AttrListName[type]}：`);
    UH.SetText(this.viewNode.TxtNum, AttrHelper.Percent(type, add));
  }
}

class ClothAchievementViewAttrItem2 extends BaseItem<AttrAmount> {
  override viewNode = { TxtAttr: child<UIText>() };

  override SetData({ type, add }: AttrAmount): void {
    UH.SetText(this.viewNode.TxtAttr, `${AttrListName[type]}+${AttrHelper.Percent(type, add)}`);
  }
}

/** A row of the ladder. */
class ClothAchievementViewShowItem extends BaseItem<AchieveTaskRow> {
  override viewNode = {
    TxtDesc: child<UIText>(),
    TxtProgress: child<UIText>(),
    AttrList: child<UIList>(),
    BtnActive: child<CommonButtonBuy>(),
    ImgActive: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnActive.onClick(this.OnClickActive, this);
  }

  /**
   * The base call stores the row, which OnClickActive later reads back through GetData.
   */
  override SetData(row: AchieveTaskRow): void {
    super.SetData(row);
    const { TxtDesc, TxtProgress, AttrList, BtnActive, ImgActive } = this.viewNode;
    const { ProgressShow1, ProgressShow2 } = Language.ClothAchievement;
    const { InfoActiveSeq, InfoTotalLevel } = ClothAchievementData.Inst();
    // Two separate tests place a row in one of three states. With activeSeq 3 and a total level of
    // 20, row 3 shows the active mark; row 4 with param 20 offers a live button with a red dot;
    // row 5 with param 30 shows a grey button that takes no clicks.
    const isActive = row.seq <= InfoActiveSeq;
    const isReached = InfoTotalLevel >= row.param;
    UH.SetText(TxtDesc, row.dec);
    UH.SetText(TxtProgress, Format(isReached ? ProgressShow1 : ProgressShow2, InfoTotalLevel, row.param));
    AttrList.SetData(row.att);
    ImgActive.visible = isActive;
    BtnActive.visible = !isActive;
    // Grey look and touch are set in both directions on each call, so a row drawn as out of reach
    // becomes clickable again once the total level reaches its `param`.
    BtnActive.greyed = !isReached;
    BtnActive.touchable = isReached;
    BtnActive.ShowRedPoint(!isActive && isReached);
  }

  private OnClickActive(): void {
    const { seq } = this.GetData();
    const data = ClothAchievementData.Inst();
    // The third argument tells whether the request has been fulfilled. It tests for "at least"
    // because `activeSeq` names the last activated row, so a higher value includes this one too.
    askOnce(
      `skin achievement ${seq}`,
      data.FlushData,
      () => data.InfoActiveSeq >= seq,
      () => ClothAchievementCtrl.Inst().SendClothAchievementReqActive(seq),
    );
  }
}

/** Rewards the levels of all skins together with attributes. */
@registView
export class ClothAchievementView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ClothAchievement',
    ViewName: 'ClothAchievementView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShowItem', ExtendsClass: ClothAchievementViewShowItem },
    { ResName: 'AttrItem1', ExtendsClass: ClothAchievementViewAttrItem1 },
    { ResName: 'AttrItem2', ExtendsClass: ClothAchievementViewAttrItem2 },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TxtLevel: child<UIText>(),
    ShowList: child<UIList>(),
    AttrList: child<UIList>(),
    GpEmpty: child<UIObject>(),
    UIEffectShow: child<UIEffectShow>(),
  };

  override InitData(): void {
    const data = ClothAchievementData.Inst();
    this.viewNode.Board.SetData(new BoardData(this));
    // Changes go through onChange, which adds the effect, while the first fill below calls
    // FlushShow directly and so plays none.
    this.AddSmartDataCare(data.FlushData, () => this.onChange(), 'FlushInfo');
    this.FlushShow();
  }

  private onChange(): void {
    const { UIEffectShow } = this.viewNode;
    this.FlushShow();
    // Stopping first lets the effect start over when another answer arrives while it is still
    // running.
    UIEffectShow.StopEff(refreshEffect);
    UIEffectShow.PlayEff(refreshEffect);
  }

  private FlushShow(): void {
    const { TxtLevel, ShowList, AttrList, GpEmpty } = this.viewNode;
    const data = ClothAchievementData.Inst();
    const total = data.GetAttrList();
    // The title shows the level asked by the last activated row, not the player's own total: if
    // row 2 with param 20 is the last one and the total is 27, it reads 20. Before the first
    // activation no row may match, and it reads 0.
    const reached = data.GetShowInfoBySeq(data.InfoActiveSeq)?.param ?? 0;
    UH.SetText(TxtLevel, Format(Language.ClothAchievement.TitleShow, reached));
    ShowList.SetData(data.GetShowList());
    AttrList.SetData(total);
    // The placeholder takes the place of the sum as long as no activated row gives an attribute.
    GpEmpty.visible = total.length === 0;
  }
}

/*
 * Lists the achievement levels and lets the player activate those that are reached. The window
 * refills the whole list when BlockData reports a change, and each row works out its own state
 * from BlockData and passes it on to its attribute rows. A tap sends a request through BlockCtrl
 * and changes nothing on the row itself; the new state shows once the data has changed and the
 * list is filled again.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { BlockModelLevelRow } from '#config/tables/atelier';
import type { AttrAmount } from '#config/tables/cells';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { missingAlpha } from '#game/widgets/missingAlpha';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BlockCtrl } from './BlockCtrl';
import { BlockData } from './BlockData';

/**
 * One attribute that a level gives, dimmed while that level is not active.
 */
class BlockAchieveViewAttrItem extends BaseItem<AttrAmount & { is_active: boolean }> {
  override viewNode = { AttrShow: child<UIText>() };

  override SetData({ type, add, is_active }: AttrAmount & { is_active: boolean }): void {
    const { AttrShow } = this.viewNode;
    const text = Format(
      Language.Block.BlockAchieve.AttrShow,
      AttrListName[type],
      AttrHelper.Percent(type, add),
    );
    UH.SetText(AttrShow, text);
    AttrShow.alpha = is_active ? 1 : missingAlpha;
  }
}

/** An achievement level. */
class BlockAchieveViewShowItem extends BaseItem<BlockModelLevelRow> {
  override viewNode = {
    Actived: child<UIObject>(),
    TitleShow: child<UIText>(),
    ProgressShow: child<UIText>(),
    LevelShow: child<UIText>(),
    BtnActive: child<UIObject>(),
    AttrList: child<UIList>(),
    RedPointShow: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Bound once for the life of the row, which may be given another level by a later SetData.
    this.viewNode.BtnActive.onClick(this.onActive, this);
  }

  override SetData(level: BlockModelLevelRow): void {
    super.SetData(level);
    const { Actived, TitleShow, ProgressShow, LevelShow, BtnActive, AttrList, RedPointShow } = this.viewNode;
    const { seq, model_num, achieve } = level;
    const data = BlockData.Inst();
    const { is_active, can_active } = data.GetAchieveActive(seq, model_num);
    const texts = Language.Block.BlockAchieve;
    UH.SetText(TitleShow, Format(texts.TitleShow, model_num));
    // An active level shows its goal as reached, whatever FillNum says now. With a goal of 5 and 3
    // full models, an inactive level gets 3 and 5, an active one 5 and 5.
    const progress = Format(texts.ProgressShow, is_active ? model_num : data.FillNum, model_num);
    UH.SetText(ProgressShow, progress, is_active ? COLORS.Green3 : COLORS.Red5);
    UH.SetText(LevelShow, seq);
    Actived.visible = is_active;
    BtnActive.visible = !is_active;
    // An attribute row sees nothing but its own entry, so the level's state is copied into each
    // one; the spread leaves the config row unchanged.
    AttrList.SetData(achieve.map((attr) => ({ ...attr, is_active })));
    // Becomes 1 when the level can be activated and still is not, otherwise 0.
    RedPointShow.SetNum(Number(!is_active && can_active));
  }

  private onActive(): void {
    // Read at the tap, so the request is for the level the row shows now.
    const { seq } = this.GetData();
    const data = BlockData.Inst();
    // The level is part of the key, which keeps the requests of different levels apart. One counts
    // as answered when InfoActivateSeq has reached its seq; a higher value will do too.
    askOnce(
      `block achievement ${seq}`,
      data.FlushData,
      () => data.InfoActivateSeq >= seq,
      () => BlockCtrl.Inst().SendShenQiReqActivate(seq),
    );
  }
}

/** What full models are rewarded with. */
@registView
export class BlockAchieveView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BlockAchieve',
    ViewName: 'BlockAchieveView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShowItem', ExtendsClass: BlockAchieveViewShowItem },
    { ResName: 'AttrItem', ExtendsClass: BlockAchieveViewAttrItem },
  ];
  protected override viewNode = { Board: child<CommonBoard3>(), ShowList: child<UIList>() };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this));
    const { FlushData } = BlockData.Inst();
    // Either field can change what a row shows, so both lead to a full refill.
    this.AddSmartDataCare(FlushData, () => this.FlushShow(), 'FlushInfo', 'FlushInfoAchieve');
    this.FlushShow();
  }

  private FlushShow(): void {
    this.viewNode.ShowList.SetData(BlockData.Inst().GetAchieveShowList());
  }
}

import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { GuideTypeToId } from '#game/guide/GuideTypeToId';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child, childList } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { CellRun } from '../draws/CellRun';
import { FuLiBiCtrl } from './FuLiBiCtrl';
import { FuLiBiData, type WheelCell } from './FuLiBiData';
import { showWheelPrize } from './keptRewards';

const cells = 6;
/** Seconds that the light stays on a cell. */
const stepTime = 0.1;
const rounds = 2;
const anchors = { draw: 'BtnFulibiZhuanpanDraw', close: 'BtnFulibiZhuanpanClose' };

class ZhuanPanItem extends BaseItem<WheelCell> {
  override viewNode = {
    Icon: child<UILoader>(),
    Num: child<UIText>(),
    Thanks: child<UIObject>(),
    Selected: child<UIObject>(),
  };

  override SetData(cell: WheelCell): void {
    super.SetData(cell);
    const { Icon, Num, Thanks } = this.viewNode;
    const [prize] = cell.reward;
    Icon.visible = prize !== undefined;
    Thanks.visible = prize === undefined;
    UH.SetText(Num, prize && Format(Language.FuLiBi.TurnNum, prize.num));
    if (prize !== undefined) UH.SetIcon(Icon, Item.GetIconId(prize.item_id), ICON_TYPE.ITEM);
  }

  SetToggle(isLit: boolean): void {
    this.viewNode.Selected.visible = isLit;
  }
}

class BtnSureItem extends BaseItemGB {
  override viewNode = { Remain: child<UIText>(), RedPoint: child<RedPoint>() };

  Flush(): void {
    const { Remain, RedPoint } = this.viewNode;
    const { RemainTurnTimes } = FuLiBiData.Inst();
    UH.SetText(Remain, RemainTurnTimes);
    RedPoint.SetNum(RemainTurnTimes);
  }
}

/** The wheel that wins coins; a tap while it turns goes to its end. */
@registView
export class FuLiBiZhuanPanView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBiZhuanPan',
    ViewName: 'FuLiBiZhuanPanView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'BtnSure', ExtendsClass: BtnSureItem },
    { ResName: 'ZhuanPanItem', ExtendsClass: ZhuanPanItem },
  ];
  protected override viewNode = {
    BtnSure: child<BtnSureItem>(),
    ActTimer: child<TimeMeter>(),
    Block: child<UIObject>(),
    BtnRate: child<UIObject>(),
    BlockGuide: child<UIObject>(),
    Item: childList<ZhuanPanItem>(cells),
  };
  private readonly run = new CellRun(cells, stepTime, (cell) => this.light(cell));

  override InitData(): void {
    const { BtnSure, ActTimer, Block, BtnRate, BlockGuide, Item: items } = this.viewNode;
    const data = FuLiBiData.Inst();
    this.AddSmartDataCare(data.DrawInfo, () => this.PlayDrawAni());
    this.AddSmartDataCare(data.ActInfo, () => BtnSure.Flush());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => BtnSure.Flush(), 'OtherChange');
    for (const [index, cell] of data.GetTurnItemList().entries()) items[index]?.SetData(cell);
    this.light(this.run.cell);
    this.setTurning(false);
    BtnSure.Flush();
    BtnSure.onClick(this.draw, this);
    Block.onClick(() => this.run.skip());
    BtnRate.onClick(() => {
      // That window counts in hundredths of a percent.
      const list = data.GetTurnRateItemList().map(({ reward, rate }) => ({ reward, rate: rate / 10 }));
      ViewManager.Inst().OpenView('CommonRateView', { list });
    });
    BlockGuide.onClick(this.closeView, this);
    const nextDay = () => TimeCtrl.Inst().tomorrowStarTime - 1;
    ActTimer.StampTime(nextDay, TimeFormatType.TYPE_TIME_0, Language.FuLiBi.TurnFlushTime);
    hooks.guideAnchor(anchors.draw, BtnSure);
  }

  private light(lit: number): void {
    for (const [index, cell] of this.viewNode.Item.entries()) cell.SetToggle(index === lit);
  }

  /** From the tap until the wheel stands still. */
  private setTurning(isTurning: boolean): void {
    FuLiBiData.Inst().isTurning = isTurning;
    this.viewNode.Block.visible = isTurning;
  }

  private draw(): void {
    const { DrawInfo } = FuLiBiData.Inst();
    const { flush } = DrawInfo;
    askOnce(
      'welfare coin wheel',
      DrawInfo,
      () => DrawInfo.flush !== flush,
      () => {
        this.setTurning(true);
        FuLiBiCtrl.Inst().SendDraw();
      },
      (isDrawn) => !isDrawn && this.view !== null && this.stop(),
    );
  }

  private PlayDrawAni(): void {
    this.setTurning(true);
    const steps = FuLiBiData.Inst().DrawInfo.seq - this.run.cell + rounds * cells;
    this.run.run(steps, () => this.stop());
  }

  private stop(): void {
    this.setTurning(false);
    this.viewNode.BtnSure.Flush();
    showWheelPrize(() => this.guideOut());
  }

  /** The tutorial has shown the wheel, and goes on to its end. */
  private guideOut(): void {
    if (this.view === null || GuideCtrl.Inst().CurStepCfg()?.step_id !== GuideTypeToId.FulibiView) return;
    hooks.guideAnchor(anchors.close, this.viewNode.BlockGuide);
    GuideCtrl.Inst().Execute();
  }

  override CloseCallBack(): void {
    this.run.stop();
    for (const anchor of Object.values(anchors)) hooks.guideAnchor(anchor, null);
    FuLiBiData.Inst().isTurning = false;
    showWheelPrize();
  }
}

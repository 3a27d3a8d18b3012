/*
 * Runs the turntable page: tabs for the wheels, eight prize cells, the costs, the rewards for many
 * draws and the log. A tap on a draw button goes through Draw to the server; the answer raises
 * draw_ret, PlayDrawAni moves the light and finish refreshes the page and shows the prizes. Other
 * changes come in through flush and redraw the tabs. While is_drawing is set, no second draw
 * starts and prizes wait for finish. Won prizes lie in FuliTurntableData until showPrizes takes
 * them.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { CommonTipData } from '#ui/popups/CommonTipView';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { HubPanel } from '../hub/HubPanel';
import { CellRun } from './CellRun';
import { BtnFuliTurn, FuliTurntableLogCell, FuliWelfareItem } from './FuliTurntableCells';
import { FuliTurntableCtrl } from './FuliTurntableCtrl';
import { FuliTurntableData } from './FuliTurntableData';
import { FuliTurntableReqType } from './FuliTurntableReqType';

const helpText = 32;
const highlight = 4208016;
/** Seconds that the light rests on a cell. */
const stepTime = 0.3;
const tab = { width: 174, gap: 12 };
/**
 * Has to equal the number of ItemN children: the light counts modulo this number and uses the
 * result as an index into cells.
 */
const cellCount = 8;
const manyDraws = 10;
/** The cards that open the third wheel. */
const thirdWheelCards = [0, 1];

/** The welfare hub's page of the turntable. */
export class FuliTurntableView extends HubPanel {
  override viewNode = {
    Bg: child<UILoader>(),
    TabList: child<UIList>(),
    BtnBg: child<UIObject>(),
    Item0: child<ItemCell>(),
    Item1: child<ItemCell>(),
    Item2: child<ItemCell>(),
    Item3: child<ItemCell>(),
    Item4: child<ItemCell>(),
    Item5: child<ItemCell>(),
    Item6: child<ItemCell>(),
    Item7: child<ItemCell>(),
    DrawEffect: child<UIEffectShow>(),
    Block: child<UIObject>(),
    BtnOne: child<UIObject>(),
    BtnTen: child<UIObject>(),
    ConsumeIcon1: child<UILoader>(),
    ConsumeIcon10: child<UILoader>(),
    ConsumeNum1: child<UIText>(),
    ConsumeNum10: child<UIText>(),
    TodayTimes: child<UIText>(),
    WelfarePro: child<UIProgressBar>(),
    WelfareNum: child<UIText>(),
    WelfareList: child<UIList>(),
    LogList: child<UIList>(),
    RewardShowBtn: child<UIObject>(),
    BtnTip: child<UIObject>(),
    BtnRecord: child<UIObject>(),
    TogSkip: child<UIButton>(),
  };
  private is_drawing = false;
  /**
   * One run serves every draw of the page; a new one replaces whatever was still under way.
   */
  private readonly run = new CellRun(cellCount, stepTime, (cell) => this.light(cell));

  /**
   * The tabs are set in the order of the wheels, so the index of the tab is the number of the
   * wheel. With no tab selected the index is below 0 and counts as wheel 0.
   */
  private get wheel(): number {
    return Math.max(0, this.viewNode.TabList.selectedIndex);
  }

  /**
   * The order matters: the server names a prize by its position among the wheel's table rows, and
   * the same position picks the cell here.
   */
  private get cells(): ItemCell[] {
    const { Item0, Item1, Item2, Item3, Item4, Item5, Item6, Item7 } = this.viewNode;
    return [Item0, Item1, Item2, Item3, Item4, Item5, Item6, Item7];
  }

  protected override InitPanel(): void {
    const { Bg, Block, BtnOne, BtnTen, RewardShowBtn, BtnTip, BtnRecord, TogSkip } = this.viewNode;
    const { ResultData } = FuliTurntableData.Inst();
    const views = ViewManager.Inst();
    Bg.icon = 'loader/serveractivity/fuli_turntable_bg';
    Block.visible = false;
    BtnOne.onClick(() => this.Draw(1));
    BtnTen.onClick(() => this.Draw(manyDraws));
    // The list is looked up at the tap, so it belongs to the wheel chosen then.
    RewardShowBtn.onClick(() =>
      views.OpenView('CommonRateView', { list: FuliTurntableData.Inst().GetTurntableCfgByType(this.wheel) }),
    );
    BtnTip.onClick(() => views.OpenView('HelpView', helpText));
    BtnRecord.onClick(() =>
      views.OpenView('LoopMineRecordView', {
        record_list: FuliTurntableData.Inst().GetRecordDescList(this.wheel),
        title: Language.FuliTurntable.LogTitle,
      }),
    );
    TogSkip.onClick(this.OnChangeSkip, this);
    this.AddSmartDataCare(ResultData, () => this.FlushTabList(), 'flush');
    // Kept apart from flush, so that a result starts the light instead of redrawing the whole page
    // at once.
    this.AddSmartDataCare(ResultData, () => this.PlayDrawAni(), 'draw_ret');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushConsume(), 'OtherChange');
    // A card that becomes active may open the third wheel and add draws to the day.
    this.AddSmartDataCare(PrivilegeData.Inst().FlushData, () => this.FlushTabList(), 'flush');
    this.FlushTabList();
  }

  /**
   * Sets the tabs anew and then everything that depends on the chosen one. Runs at the start,
   * after news from the server and after a change of the cards.
   */
  private FlushTabList(): void {
    const { TabList, BtnBg } = this.viewNode;
    const hasThird = thirdWheelCards.every((card) => PrivilegeData.Inst().IsPrivilegeActive(card));
    const wheels = hasThird ? [0, 1, 2] : [0, 1];
    // Keeps the chosen tab, but falls back to the first when the third wheel is no longer offered.
    const chosen = this.wheel < wheels.length ? this.wheel : 0;
    // Each tab takes its width and a gap, with one more gap at the edge: three wheels give 3 *
    // (174 + 12) + 12 = 570, two give 384.
    BtnBg.width = wheels.length * (tab.width + tab.gap) + tab.gap;
    TabList.SetData(wheels, () => this.OnClickTab(), chosen);
    this.OnClickTab();
    // Shows prizes that the data recovered from the record after a lost result. During a draw they
    // are left for finish, which comes after the light.
    if (!this.is_drawing) this.showPrizes();
  }

  private OnClickTab(): void {
    const rows = FuliTurntableData.Inst().GetTurntableCfgByType(this.wheel);
    for (const [index, cell] of this.cells.entries()) {
      // A wheel with fewer rows than cells gives undefined here, and the cell gets no item.
      const item = rows[index]?.reward[0];
      cell.SetData(item && Item.Create(item, { is_num: true }));
    }
    this.FlushView();
  }

  private FlushView(): void {
    const { LogList, TodayTimes } = this.viewNode;
    const { wheel } = this;
    const data = FuliTurntableData.Inst();
    LogList.SetData(data.GetRecordList(wheel));
    UH.SetText(
      TodayTimes,
      Format(Language.FuliTurntable.TodayTimes, data.GetDrawedTimes(wheel), data.GetCanDrawTimes(wheel)),
    );
    this.FlushWelFare();
    this.FlushConsume();
  }

  /**
   * Shows cost against stock for one draw and for ten. Also called alone when the bag changes.
   */
  private FlushConsume(): void {
    const { ConsumeIcon1, ConsumeIcon10, ConsumeNum1, ConsumeNum10 } = this.viewNode;
    const { item_id = 0, first_consume_item_num = 0 } =
      FuliTurntableData.Inst().GetOtherCfg(this.wheel) ?? {};
    const held = Number(Item.GetNum(item_id));
    // With a cost of 5 and 20 held, one draw is green and ten draws, at 50, are red.
    const costs: [UILoader, UIText, number][] = [
      [ConsumeIcon1, ConsumeNum1, first_consume_item_num],
      [ConsumeIcon10, ConsumeNum10, first_consume_item_num * manyDraws],
    ];
    for (const [icon, text, cost] of costs) {
      UH.GoldIcon(icon, item_id);
      const numbers = `${DataHelper.ConverMoney(cost)}/${DataHelper.ConverMoney(held)}`;
      UH.SetText(text, ColorStr(numbers, held >= cost ? COLORSTR.Green3 : COLORSTR.Red5));
    }
  }

  private FlushWelFare(): void {
    const { WelfarePro, WelfareNum, WelfareList } = this.viewNode;
    const data = FuliTurntableData.Inst();
    const rows = data.GetWelfareCfgByType(this.wheel);
    const value = data.GetWelfareValue(this.wheel);
    // The num of the last row is the length of a round, the same limit that GetWelfareValue uses.
    // With a last num of 100, 130 draws and one round fetched, the bar shows 130 - 100 = 30 of
    // 100.
    WelfarePro.max = rows.at(-1)?.num ?? 0;
    WelfarePro.value = value;
    UH.SetText(WelfareNum, `${value}/${WelfarePro.max}`);
    WelfareList.SetData(rows);
  }

  /**
   * Checks in turn that no draw is under way, that the player can pay and that the day has draws
   * left; only then is the server asked. The page is blocked until finish.
   */
  private Draw(count: number): void {
    if (this.is_drawing) return;
    const data = FuliTurntableData.Inst();
    const { wheel } = this;
    const { item_id = 0, first_consume_item_num = 0 } = data.GetOtherCfg(wheel) ?? {};
    if (!mayPay(item_id, first_consume_item_num * count)) return;
    // Near the daily limit fewer draws are asked for: with 30 allowed and 24 made, a tap on ten
    // asks for 6.
    const draws = Math.min(count, data.GetCanDrawTimes(wheel) - data.GetDrawedTimes(wheel));
    if (draws <= 0) {
      this.tellLimit();
      return;
    }
    // Each result is a new object, so a changed reference tells that the answer has come, even if
    // the prizes are the same as last time.
    const before = data.GetDrawRetData();
    const isDrawn = () => data.GetDrawRetData() !== before;
    // If no answer came, finish unblocks the page, unless the page is already disposed and its
    // nodes must not be touched. An answered draw is finished by PlayDrawAni instead.
    const isAsked = askOnce(
      'welfare turntable',
      data.ResultData,
      isDrawn,
      () => FuliTurntableCtrl.Inst().SendReq(FuliTurntableReqType.Draw, wheel, draws),
      // Refused: the wheel does not turn.
      (isAnswered) => !isAnswered && !this.isDisposed && this.finish(),
    );
    // Blocks only when the request was really taken up; otherwise no answer would come to lift the
    // block.
    if (isAsked) this.setDrawing(true);
  }

  /**
   * Offers the privilege window only if that feature is open and the card with the wheel's number
   * is not active; otherwise a short message tells of the limit.
   */
  private tellLimit(): void {
    const { LimitTip, PrivilegeTip } = Language.FuliTurntable;
    const isOffered = FunOpen.Inst().GetFunIsOpen(Mod.Privilege.View).is_open;
    if (!isOffered || PrivilegeData.Inst().IsPrivilegeActive(this.wheel)) {
      PublicPopupCtrl.Inst().Center(LimitTip);
      return;
    }
    const open = () => ViewManager.Inst().OpenView('PrivilegeView');
    ViewManager.Inst().OpenView('CommonTipView', new CommonTipData('提示', PrivilegeTip, open));
  }

  /**
   * The flag and the blocking node change together here, so that they cannot disagree.
   */
  private setDrawing(isDrawing: boolean): void {
    this.is_drawing = isDrawing;
    this.viewNode.Block.visible = isDrawing;
  }

  private PlayDrawAni(): void {
    // Stopped first, so that an earlier run cannot call finish in the middle of this one.
    this.run.stop();
    // The bar may move at once, but the log is left to finish: a new line there would give away
    // the prize while the light still runs.
    this.FlushWelFare();
    const result = FuliTurntableData.Inst().GetDrawRetData();
    const last = result?.getList.at(-1);
    // The light runs only if the result belongs to the wheel on view and skipping is off. In other
    // cases, and for an empty result, finish follows directly.
    const isShown = result?.zhuanPanType === this.wheel && !this.viewNode.TogSkip.selected;
    if (isShown && last !== undefined) this.spin(last, () => this.finish());
    else this.finish();
  }

  private light(cell: number): void {
    const { DrawEffect } = this.viewNode;
    const { x, y, width, height } = this.cells[cell]!;
    // The effect is placed on the middle of the cell.
    DrawEffect.setPosition(x + width / 2, y + height / 2);
    DrawEffect.PlayEff(highlight);
  }

  /** Once around, and on to the cell of the last prize. */
  private spin(last: number, done: () => void): void {
    // Starting from cell 0 makes the sum come out: last + 8 steps end on (last + 8) % 8 = last.
    // For cell 3 these are 11 steps of 0.3 s, so 3.3 s, and CellRun then rests a moment before it
    // calls done.
    this.run.cell = 0;
    this.light(0);
    this.run.run(last + cellCount, done);
  }

  /**
   * The common end of a draw, whether the light ran, was skipped or the request was refused. After
   * a refusal there is usually nothing to take, and no reward window opens.
   */
  private finish(): void {
    this.FlushView();
    this.viewNode.DrawEffect.StopEff(highlight);
    this.setDrawing(false);
    this.showPrizes();
  }

  private showPrizes(): void {
    // Taking empties the store, so a prize is shown once, whichever caller comes first.
    const prizes = FuliTurntableData.Inst().TakePrizes();
    if (prizes.length > 0) ViewManager.Inst().OpenView('CommonRewardView', { reward_data: prizes });
  }

  private OnChangeSkip(): void {
    const { TogSkip } = this.viewNode;
    const privileges = PrivilegeData.Inst();
    const { card_type } = privileges.GetPrivilegeParamByType(PRIVILEGE_TYPE.FULI_TURNTABLE_SKIPANI);
    // Switching the skip off is free; switching it on needs the card that grants it, or else the
    // toggle is set back and a message tells why.
    if (!TogSkip.selected || privileges.IsPrivilegeActive(card_type)) return;
    TogSkip.selected = false;
    PublicPopupCtrl.Inst().Center(Language.FuliTurntable.PrivilegeTip2);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Without this the timer would go on to move the effect of a destroyed page. As finish no
    // longer comes after that, prizes still waiting are shown here.
    this.run.stop();
    this.showPrizes();
  }
}

/** For the hub that shows the page. */
export const fuliTurntableComponents: ExtendCfg[] = [
  { PkgName: 'FuliTurntable', ResName: 'FuliTurntableView', ExtendsClass: FuliTurntableView },
  { PkgName: 'FuliTurntable', ResName: 'BtnFuliTurn', ExtendsClass: BtnFuliTurn },
  { PkgName: 'FuliTurntable', ResName: 'FuliWelfareItem', ExtendsClass: FuliWelfareItem },
  { PkgName: 'FuliTurntable', ResName: 'FuliTurntableLogCell', ExtendsClass: FuliTurntableLogCell },
];

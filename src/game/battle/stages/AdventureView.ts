/*
 * Shows the next main stage with its enemy and rewards, the next chapter reward, and the number of
 * idle boxes a day. Everything is drawn by Flush from AdventureData, first on opening and again
 * when main_fb_info changes, so the click handlers only send requests and never update the window
 * themselves. Flush may be held back by BattleCtrl while a fight is involved. A challenge that
 * goes out also records whether it is the player's first, which the result windows use to decide
 * whether to close this view.
 */
import { Language } from '#config/Language';
import type { MaoXianClearanceRow } from '#config/tables/stages';
import { COLORSTR } from '#framework/enums/COLORS';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { Format } from '#framework/helpers/Format';
import { ColorStr, RichTextImg, RichTextOutLine } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { CommonButton } from '#game/widgets/CommonButton';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { BattleCtrl } from '../BattleCtrl';
import { showSoon } from '../view/showSoon';
import { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';
import { askStages } from './askStages';
import { MingXiangView } from './MingXiangView';

/** The main stages: the next enemy, what a victory and the chapter bring, and the way to the idle boxes. */
@registView
export class AdventureView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Adventure',
    ViewName: 'AdventureView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Makes the ButtonMingXiang component a CommonButton, which showIncome relies on when it calls
   * ShowRedPoint.
   */
  protected override extendsCfg = [{ ResName: 'ButtonMingXiang', ExtendsClass: CommonButton }];
  protected override viewNode = {
    Board: child<CommonBoard2_2>(),
    Bg1: child<UIObject>(),
    Bg2: child<UIObject>(),
    GpChallenge: child<UIObject>(),
    GpChallengeEnd: child<UIObject>(),
    TxtLvTitle: child<UIText>(),
    uiModelShow: child<UIModelShow>(),
    CapItem: child<MainCapItem>(),
    ListThroughReward: child<UIList>(),
    BtnChallenge: child<UIButton>(),
    GpChapter: child<UIObject>(),
    GpChapterEnd: child<UIObject>(),
    TxtChapterTip: child<UIText>(),
    ListChapterReward: child<UIList>(),
    BtnReceive: child<UIButton>(),
    RedChapter: child<RedPoint>(),
    TxtBox: child<UIText>(),
    BtnMingXiang: child<CommonButton>(),
  };

  override InitData(): void {
    const { Board, Bg1, Bg2, BtnChallenge, BtnReceive, BtnMingXiang } = this.viewNode;
    Board.SetData(new BoardData(this));
    // The backgrounds are moved into the board at fixed child positions: Bg1 goes in at 1 and Bg2
    // at 2, so Bg2 is drawn above Bg1 and both above the child at 0.
    Board.addChildAt(Bg1, 1);
    Board.addChildAt(Bg2, 2);
    BtnChallenge.onClick(this.OnClickChallenge, this);
    BtnReceive.onClick(() => askStages(ADVENTURE_OP_TYPE.RECEIVE));
    BtnMingXiang.onClick(() => ViewManager.Inst().OpenView(MingXiangView));
    // Besides server messages, AdventureData also triggers main_fb_info when the idle boxes reach
    // their cap, so the red dot on BtnMingXiang appears without a new message.
    this.AddSmartDataCare(AdventureData.Inst().ResultData, () => this.Flush(), 'main_fb_info');
    this.Flush();
  }

  /** What a fight has brought shows when the fight does. */
  private Flush(): void {
    // When check answers true this redraw stops, and the callback handed over is a complete Flush.
    // It reads AdventureData again when it runs, so it shows the state of that moment and not of
    // this one.
    if (BattleCtrl.Inst().check(this, () => this.Flush())) return;
    // Before the first server message the level counts as 0, so this is the row for level 1. The
    // row is undefined only if stageRow finds none, and then nothing is drawn.
    const row = AdventureData.Inst().GetCurLvCfg();
    if (row === undefined) return;
    this.showStage(row);
    this.showChapter();
    this.showIncome(row);
  }

  private showStage(row: MaoXianClearanceRow): void {
    const { uiModelShow, CapItem, GpChallenge, GpChallengeEnd, TxtLvTitle, ListThroughReward } =
      this.viewNode;
    // After the last stage GetCurLvCfg still returns the last row: with 30 of 30 cleared it asks
    // for level 31 and gets row 30. The end is therefore recognised by comparing levels, not by a
    // missing row.
    const isEnd = AdventureData.Inst().IsMaxLevel();
    uiModelShow.setPath(ResPath.Npc(row.res_id), undefined, SpineObjDirX.RIGHT);
    CapItem.SetData(row.score);
    GpChallengeEnd.visible = isEnd;
    GpChallenge.visible = !isEnd;
    // The enemy and its score above stay on display at the end; title and rewards belong to a
    // stage still to be fought and are skipped.
    if (isEnd) return;
    UH.SetText(TxtLvTitle, RichTextOutLine(Language.Adventure.level + row.name, COLORSTR.Yellow2, 2));
    ListThroughReward.SetData(Item.DefaultCreateListItem(row.win));
    showSoon(this.handleCollector, ListThroughReward);
  }

  private showChapter(): void {
    const { GpChapter, GpChapterEnd, TxtChapterTip, ListChapterReward, BtnReceive, RedChapter } =
      this.viewNode;
    const data = AdventureData.Inst();
    // The collected count serves as index into the reward rows: with 3 rows and 3 collected, index
    // 3 holds nothing, chapter is undefined and the end group shows.
    const chapter = data.GetCurChapterCfg();
    // Is 1 once the cleared level reaches the chapter's clearance_condition, otherwise 0, also
    // before the server has told. Button and dot share it, so the button is only there when a
    // reward can be collected.
    const red = data.GetChapterRed();
    GpChapterEnd.visible = chapter === undefined;
    GpChapter.visible = chapter !== undefined;
    BtnReceive.visible = red > 0;
    RedChapter.SetNum(red);
    if (chapter === undefined) return;
    UH.SetText(TxtChapterTip, Format(Language.Adventure.tip, ColorStr(chapter.chapter, COLORSTR.White)));
    ListChapterReward.SetData(Item.DefaultCreateListItem(chapter.win));
  }

  private showIncome({ now_box, next_show }: MaoXianClearanceRow): void {
    const { TxtBox, BtnMingXiang } = this.viewNode;
    const { CurBox, NextBox } = Language.Adventure;
    const data = AdventureData.Inst();
    // Names the stage whose clearing raises the daily number. If now_box is 10, next_show is 12
    // and the sixth row is the first with 12, the fifth row is named. It is undefined when both
    // numbers are equal, and the arrow part is then left out.
    const next = data.GetNextMingXiangLevelName();
    const more =
      next === undefined
        ? ''
        : RichTextImg('Adventure', 'JianTou') + Format(NextBox, next_show, ColorStr(next, COLORSTR.Green1));
    UH.SetText(TxtBox, Format(CurBox, now_box) + more);
    BtnMingXiang.visible = data.IsMingXiangStart();
    BtnMingXiang.ShowRedPoint(data.GetMingXiangRed() > 0);
  }

  private OnClickChallenge(): void {
    if (AdventureCtrl.Inst().SendAdventureReq(ADVENTURE_OP_TYPE.CHALLENGE)) {
      // Has to run before the victory raises the level: level 0 sets is_close_view, any later
      // level clears it. It runs only for a request that went out, because a click refused during
      // a fight must not overwrite the flag that this fight's result window still reads.
      AdventureData.Inst().CheckCloseAdventure();
    }
  }

  override CloseCallBack(): void {
    // Runs on closing by the player and also when leaveFirstStage closes this view after the first
    // fight, so a running guide does not outlive the window it may point to.
    GuideCtrl.Inst().ForceStop();
  }
}

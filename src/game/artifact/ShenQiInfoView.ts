/*
 * Shows one artifact with its present and next level, and lets the player raise or wear it. The id
 * comes from the view's parameters, and everything else is read from ShenQiData whenever it is
 * needed. Two separate refreshes follow the store: flush for level and shards, flushWear for the
 * wear button. Taps only send requests or open the shard question; the display changes when the
 * server's answer reaches the store.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { levelText, nextStep, presentRow } from './artifacts';
import { raiseArtifact } from './raiseArtifact';
import { ShenQiCtrl } from './ShenQiCtrl';
import { ShenQiData } from './ShenQiData';
import { ShenQiEnergyView } from './ShenQiEnergyView';
import { showArtifactName } from './showArtifactName';

/** One artifact, to be raised and worn. */
@registView
export class ShenQiInfoView extends BaseView<{ id: number }> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'ShenQiInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnUp: child<UIButton>(),
    BtnWear: child<UIButton>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    NumShow: child<UIText>(),
    DescShow1: child<UIText>(),
    DescShow2: child<UIText>(),
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    GpNext: child<UIObject>(),
  };

  private get id(): number {
    return this.ViewParams?.id ?? 0;
  }

  override InitData(): void {
    const { Board, BtnUp, BtnWear } = this.viewNode;
    const { ResultData } = ShenQiData.Inst();
    Board.SetData(new BoardData(this));
    BtnUp.onClick(this.onUp, this);
    BtnWear.onClick(this.onWear, this);
    // Both keys are needed: a full list replaces ListInfo, while news of a single artifact is
    // written into the existing list and raises FlushInfo.
    this.AddSmartDataCare(ResultData, () => this.flush(), 'FlushInfo', 'ListInfo');
    this.AddSmartDataCare(ResultData, () => this.flushWear(), 'OtherInfo');
    // Fills the view on opening, without waiting for a first change.
    this.flush();
    this.flushWear();
  }

  private flush(): void {
    const { NameShow, LevelShow, NumShow, DescShow1, DescShow2, QuaIcon, Icon, GpNext, BtnUp } =
      this.viewNode;
    const { NumShow: numText, Max } = Language.ShenQi.ShenQiInfo;
    const { level } = ShenQiData.Inst().GetShenQiInfoById(this.id);
    const row = presentRow(this.id);
    const next = nextStep(this.id);
    if (row === undefined) return;
    showArtifactName(NameShow, row);
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${row.quality}`);
    UH.SetIcon(Icon, row.icon, ICON_TYPE.ShenQi);
    UH.SetText(LevelShow, levelText(level));
    UH.SetText(DescShow1, row.dec);
    // At level 0 there is a next step, but the artifact isn't active yet, so the preview stays
    // hidden while the shard count and the button still work. At the top level nextStep gives
    // undefined, and preview and button both go.
    GpNext.visible = level > 0 && next !== undefined;
    UH.SetText(DescShow2, next?.row.dec);
    // With 3 shards owned and 10 needed, the text is formatted from 3 and 10; without a next step
    // it says the maximum is reached.
    UH.SetText(NumShow, next === undefined ? Max : Format(numText, next.owned, next.row.exp));
    BtnUp.enabled = next !== undefined;
  }

  private flushWear(): void {
    const { BtnWear } = this.viewNode;
    const { BtnWear: wear, BtnWeard } = Language.ShenQi.ShenQiInfo;
    const isWorn = ShenQiData.Inst().GetShenQiIsWearing(this.id);
    BtnWear.title = isWorn ? BtnWeard : wear;
    // Greyed but not disabled here, since onWear answers a tap on a worn artifact with a message.
    BtnWear.greyed = isWorn;
  }

  private onUp(): void {
    const { id } = this;
    const next = nextStep(id);
    // The step is looked up again at the tap, as the level may have moved since the last refresh.
    if (next === undefined || isHeldByCore(CoreCrisisType.ShenQi, next.row.level)) return;
    // The question appears only if shards are missing and universal ones can cover them: 7 missing
    // and covered opens it with 7. With none missing, or too few to cover, raiseArtifact is called
    // without universal shards.
    if (next.missing > 0 && next.isCovered) {
      ViewManager.Inst().OpenView(ShenQiEnergyView, { id, num: next.missing });
    } else {
      raiseArtifact(id, false);
    }
  }

  private onWear(): void {
    const { id } = this;
    const data = ShenQiData.Inst();
    const { NotActiveTips, WearingTips } = Language.ShenQi.ShenQiInfo;
    // A function rather than a value, because askOnce needs the state after the server's answer,
    // not that of the tap.
    const isWorn = () => data.GetShenQiIsWearing(id);
    const tellWorn = () =>
      PublicPopupCtrl.Inst().Center(Format(WearingTips, data.CfgShenQiInfoById(id)?.name));
    // Level 0 is tested first, so an inactive artifact never leads to a wear request.
    if (data.GetShenQiInfoById(id).level === 0) PublicPopupCtrl.Inst().Center(NotActiveTips);
    else if (isWorn()) tellWorn();
    else {
      const send = () => ShenQiCtrl.Inst().SendShenQiReqWearing(id);
      // The key contains the id, so requests for different artifacts are kept apart. The message
      // that it is worn appears only when the outcome is true.
      askOnce(`wear artifact ${id}`, data.ResultData, isWorn, send, (isTrue) => isTrue && tellWorn());
    }
  }
}

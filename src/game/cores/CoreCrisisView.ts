/*
 * Shows one core with its level and the chips for the next one, and lets the player raise it. A
 * tap on BtnUp runs onRise, which either explains why the core cannot rise or starts the effect;
 * the request leaves a second later through CoreCrisisCtrl. The new level comes back by
 * CoreCrisisData's flush_info, which redraws the window and lets askOnce find that the core has
 * risen. The countdowns are kept outside the class, one for each core, so they outlast the window.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { hooks } from '#framework/hooks';
import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { UpLevelShowView } from '#game/dialogs/UpLevelShowView';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { CoreCrisisBuyView } from './CoreCrisisBuyView';
import { CoreCrisisCtrl } from './CoreCrisisCtrl';
import { type CoreCost, CoreCrisisData } from './CoreCrisisData';
import { CoreCrisisType } from './CoreCrisisType';
import { KoKoRoShow } from './KoKoRoShow';
import { LIMIT_CORE_OP_TYPE } from './LIMIT_CORE_OP_TYPE';

const riseEffect = 4164127;
/** Seconds that the effect has before the core is asked to rise. */
const riseTime = 1;
/** What runs until a core is asked to rise. */
const countDowns = new Map<CoreCrisisType, TimerHandle | undefined>();

/** A core and what its next level takes. */
@registView
export class CoreCrisisView extends BaseView<{ mark_type: CoreCrisisType }> {
  protected override viewRegcfg = {
    UIPackName: 'CoreCrisis,CoreCrisisCard',
    ViewName: 'CoreCrisisView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'KoKoRoShow', ExtendsClass: KoKoRoShow }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    HeartShow: child<KoKoRoShow>(),
    CoreName: child<UIText>(),
    LevelShow: child<UILoader>(),
    TextShow: child<UIText>(),
    StuffItem: child<ItemCell>(),
    StuffName: child<UIText>(),
    StuffNum: child<UIText>(),
    StuffShow: child<UIObject>(),
    GpMax: child<UIObject>(),
    BtnUp: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    EffShow: child<UIEffectShow>(),
  };

  /**
   * Without parameters the window shows the Mount core.
   */
  private get kind(): CoreCrisisType {
    return this.ViewParams?.mark_type ?? CoreCrisisType.Mount;
  }

  private get cost(): CoreCost {
    return CoreCrisisData.Inst().GetCCparam(this.kind);
  }

  override InitData(): void {
    const { Board, HeartShow, CoreName, TextShow, StuffItem, StuffName, BtnUp } = this.viewNode;
    const { kind } = this;
    const { need_item } = this.cost;
    Board.SetData(new BoardData(this));
    HeartShow.SetData({ mark_type: kind });
    HeartShow.SetShowName(false);
    HeartShow.SetShowLevel(false);
    UH.SetText(CoreName, Language.CoreCrisis.CoreName[kind]);
    UH.SetText(TextShow, Item.GetConfig(need_item)?.description);
    StuffItem.SetData(Item.Create({ item_id: need_item }, { is_click: true }));
    UH.SetText(StuffName, Item.GetName(need_item));
    BtnUp.onClick(this.onRise, this);
    this.AddSmartDataCare(CoreCrisisData.Inst().flush_info, () => this.flush(), 'need_flush');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.flush();
  }

  private flush(): void {
    const { HeartShow, LevelShow, StuffNum, StuffShow, GpMax, BtnUp, RedPoint } = this.viewNode;
    const { level, need_item, need_num } = this.cost;
    // A need of 0 marks the highest level: cost and button give way to GpMax.
    const canRise = need_num > 0;
    const owned = Item.GetNum(need_item);
    const isEnough = owned >= need_num;
    StuffShow.visible = canRise;
    BtnUp.visible = canRise;
    GpMax.visible = !canRise;
    HeartShow.flushData();
    UH.SpriteName(LevelShow, 'CommonFont', `pet_lv_${level}`);
    StuffNum.visible = canRise;
    // With 12 chips of 20 this reads 12/20 with the 12 in red; from 20 on the number turns yellow.
    UH.SetText(
      StuffNum,
      `${ColorStr(String(owned), isEnough ? COLORSTR.Yellow2 : COLORSTR.Red1)}/${need_num}`,
    );
    // canRise is needed here, as at the highest level isEnough holds for any amount, even 0 of 0.
    RedPoint.SetNum(canRise && isEnough);
  }

  private onRise(): void {
    const { kind } = this;
    const { level, need_item, need_num } = this.cost;
    const data = CoreCrisisData.Inst();
    // At the highest level need_num is 0, so this test cannot hold and the next one gives the
    // MaxTip.
    if (Item.GetNum(need_item) < need_num) {
      PublicPopupCtrl.Inst().Center(Format(Language.PeakArena.FlushLack, Item.GetName(need_item)));
      ViewManager.Inst().OpenView(CoreCrisisBuyView);
    } else if (need_num === 0) {
      PublicPopupCtrl.Inst().Center(Language.CoreCrisis.MaxTip);
    } else {
      // `level` is the level at the tap, so hasRisen turns true once a server message brings a
      // higher one.
      const hasRisen = () => data.GetCoreLevel(kind) > level;
      const celebrate = (isTrue: boolean) => {
        // Nothing is celebrated when the rise did not come about or the window has been closed
        // while waiting.
        if (!isTrue || !ViewManager.Inst().IsOpen(CoreCrisisView)) return;
        ViewManager.Inst().OpenView(UpLevelShowView, { level_before: level, level_after: level + 1 });
      };
      // The key names the core, so waiting for one kind is kept apart from waiting for another.
      askOnce(`core ${kind}`, data.flush_info, hasRisen, () => this.rise(kind), celebrate);
    }
  }

  /** The request follows the effect, also when the window is closed meanwhile, but not for another role. */
  private rise(kind: CoreCrisisType): void {
    const { EffShow } = this.viewNode;
    // Stopped first so that the effect starts from its beginning when it is still running.
    EffShow.StopEff(riseEffect);
    EffShow.PlayEff(riseEffect);
    AudioManager.Inst()?.Play(AudioTag.ShengJi);
    // Kept for comparison when the time is up: after a change of role the request would concern
    // the other role's core.
    const role = hooks.roleId();
    const send = () => {
      if (hooks.roleId() === role)
        CoreCrisisCtrl.Inst().SendCSLimitCoreReq(LIMIT_CORE_OP_TYPE.LEVEL_UP, kind);
    };
    // A new start replaces the countdown of the same core, so two within one second lead to a
    // single request; other cores' countdowns run on.
    Timer.Inst().CancelTimer(countDowns.get(kind));
    countDowns.set(kind, Timer.Inst().AddRunTimer(send, riseTime, 1, false));
  }
}

/*
 * Fills the button of one activity entry and keeps it current; it can be filled again with another
 * entry. `SetData` moves the guide anchor to the new entry, drops the handles of the former one,
 * subscribes to red dots, look and countdown, and then draws the look and the time once. Later
 * changes come back through those handles into `freshRedPoint`, `FlushBtnItem` and `FlushTime`,
 * which read the entry again from `GetData`. A tap leads to a store of the channel or to a
 * feature, depending on the entry.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { hooks } from '#framework/hooks';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { type ActivityEntry, ActivityRandData } from '#game/activity/ActivityRandData';
import { MainActIconTitle } from '#game/activity/MainActIconTitle';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { openFeature } from '#game/unlocks/openFeature';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { EffectReplay } from './EffectReplay';

/** The stores of the channel, by the entry's `seq`. */
const stores: Readonly<Record<number, GameToChannel | undefined>> = {
  1: GameToChannel.GMStore,
  2: GameToChannel.ResourcesStore,
  3: GameToChannel.SuperDiscount,
};

/** The button of an activity or offer: its picture or effects, its red dot, and the time that is left. */
export class ButtonAct extends BaseItemGB<ActivityEntry> {
  override viewNode = {
    RedPoint: child<RedPoint>(),
    NameShow: child<UIText>(),
    TimeShow: child<TimeMeter>(),
    Icon: child<UILoader>(),
    BgEffectShow: child<UIEffectShow>(),
    IconEffectShow: child<UIEffectShow>(),
  };
  private readonly handleCollector = HandleCollector.Create();
  /**
   * Both effects are made in `onConstruct`, because they wrap nodes of `viewNode`; `SetData` plays
   * them and must not run before it.
   */
  private lowerEffect!: EffectReplay;
  private overEffect!: EffectReplay;
  /** The picture that was applied last: effects begin anew with another one only. */
  private shownIcon: string | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.lowerEffect = new EffectReplay(this.viewNode.BgEffectShow);
    this.overEffect = new EffectReplay(this.viewNode.IconEffectShow);
    this.viewNode.TimeShow.SetOutline(true, COLORSTR.Yellow2);
    this.onClick(this.onClickItem, this);
  }

  override SetData(row: ActivityEntry): void {
    // The anchor's name is built from the data in hand, so the old name is given up before
    // `super.SetData` replaces the entry, and the new one is taken after it.
    this.setAnchor(null);
    super.SetData(row);
    this.setAnchor(this);
    const modKey = Number(row.mod_key);
    const handles = this.handleCollector;
    // Without this, each refill would add handles, and those of the former entry would go on
    // redrawing the button.
    handles.RemoveAll();
    handles.Add(RemindGroupMonitor.Create(row.mod, () => this.freshRedPoint(), true));
    const lookOrigin = MainActIconTitle.get(modKey)?.origin;
    if (lookOrigin !== undefined) handles.Add(SMDHandle.Create(lookOrigin, () => this.FlushBtnItem()));
    const timeOrigin = ActivityRandData.Inst().GetOriginList(modKey);
    if (timeOrigin !== undefined && ActivityRandData.Inst().GetCountDown(modKey) !== undefined) {
      handles.Add(SMDHandle.Create(timeOrigin, () => this.FlushTime()));
    }
    this.FlushBtnItem();
    this.FlushTime();
    const color = row.is_special_gift === 1 ? COLORSTR.Orange2 : COLORSTR.Yellow2;
    this.viewNode.NameShow.outline = { color: `#${color}`, width: 3 };
  }

  /**
   * `act_type` names the anchor when it is set, otherwise `mod_key` does; with neither there is no
   * anchor. An `act_type` of 7 gives `MainActBtn7`.
   */
  private setAnchor(anchor: ButtonAct | null): void {
    const key = this._data?.act_type || this._data?.mod_key;
    if (!key) return;
    const name = `MainActBtn${key}`;
    // The rows move up when an entry leaves: its neighbour may hold the name already.
    if (anchor !== null || GuideCtrl.Inst().GetGuideUi(name) === this) hooks.guideAnchor(name, anchor);
  }

  freshRedPoint(): void {
    this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(this.GetData().mod));
  }

  /** Some offers change their button's look with what they have on offer. */
  FlushBtnItem(): void {
    const row = this.GetData();
    const look = MainActIconTitle.get(Number(row.mod_key))?.show();
    const icon = look?.icon ?? row.sprite;
    // A look of type MORE counts as having its own effect even when `over_effect` is undefined, so
    // the row's effect is no fallback there.
    const hasOwnEffect = look?.over_effect !== undefined || look?.type === ACTIVITY_ENTER_TYPE.MORE;
    const overEffect = hasOwnEffect ? look?.over_effect : row.over_special_effect_id;
    const { NameShow, Icon } = this.viewNode;
    UH.SetText(NameShow, look?.title ?? row.text);
    if (icon !== this.shownIcon) {
      this.shownIcon = icon;
      this.lowerEffect.play(
        look?.lower_effect ?? row.lower_special_effect_id,
        Number(row.lower_special_effect_time),
      );
      this.overEffect.play(overEffect, Number(row.over_special_effect_time));
    }
    UH.SetIcon(Icon, icon, ICON_TYPE.ACT);
    // An effect on top stands in for the picture; an effect id of 0 or an empty one leaves the
    // picture visible.
    Icon.visible = icon !== '' && !overEffect;
  }

  FlushTime(): void {
    const { TimeShow } = this.viewNode;
    // With 90 seconds left the meter shows and starts from 90. Without a countdown `seconds` is 0:
    // the former count is closed and the meter hidden.
    const seconds = ActivityRandData.Inst().GetCountDown(Number(this.GetData().mod_key))?.() ?? 0;
    TimeShow.CloseCountDownTime();
    TimeShow.visible = seconds > 0;
    if (seconds > 0) TimeShow.TotalTime(seconds);
  }

  onClickItem(): void {
    const activities = ActivityRandData.Inst();
    const row = this.GetData();
    if (activities.IsSpidActivity(row)) {
      openStore(row.seq);
      return;
    }
    const modKey = Number(row.mod_key);
    openFeature(ModManger.Inst().IsView(modKey) ? modKey : row.view_name);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.setAnchor(null);
    // `stop` also cancels the replay timer, which would otherwise call `play` again after the
    // button is gone.
    this.lowerEffect.stop();
    this.overEffect.stop();
    HandleCollector.Destory(this.handleCollector);
  }
}

/** Without a channel there are no stores. */
function openStore(seq: number): void {
  const store = stores[seq];
  // The channel is checked first, so without one even an unlisted `seq` gets the notice. With one,
  // `seq` 2 sends `ResourcesStore`, and `seq` 4, which has no store, does nothing.
  if (!ChannelAgent.Inst().isAgent) PublicPopupCtrl.Inst().Center(Language.Common.NotOpenTips);
  else if (store !== undefined) ChannelAgent.Inst().OnMessage(store);
}

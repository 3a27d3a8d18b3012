/*
 * Shows the player's name, avatar, power, currencies and VIP level, and leads to their windows.
 * InitData binds the taps, subscribes to the role and VIP records, sets up the parts that stay
 * fixed and then draws through InitView. Role news runs through FlushRoleInfoShow, which ends in
 * FlushCap, so each such change also checks the power. The power's count is a tween owned by this
 * component, and a new count stops the one before.
 */
import { CommonId } from '#framework/enums/CommonId';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { clickSound } from '#game/audio/clickSound';
import { CapabilityWatch } from '#game/role/CapabilityWatch';
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import type { Currency } from '#game/widgets/Currency';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import { Tween, tweenNumber } from '#platform/tween/Tween';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { hubSources } from './hubSources';
import type { MainActItem } from './MainActItem';
import type { MainButtonModR } from './MainButtonMod';
import type { RoleAvatarItem } from './RoleAvatarItem';

const riseEffect = 4164026;
/** Seconds in which the power counts up to its new value, and in which that is celebrated. */
const seconds = { count: 0.6, shine: 1.4 };
const amountPlace = { x: 40, y: 2 };

/** The top of the hub: who the player is, what they own, and the offers of the day. */
export class MainTop extends BaseItem {
  override viewNode = {
    NameShow: child<UIText>(),
    RoleAvatar: child<RoleAvatarItem>(),
    CapShow: child<MainCapItem>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
    Currency3: child<Currency>(),
    ActItem: child<MainActItem>(),
    UIEffectShow: child<UIEffectShow>(),
    BtnOther: child<MainButtonModR>(),
    BtnVip: child<UIButton>(),
  };
  private readonly handleCollector = HandleCollector.Create();
  /**
   * Supplies the current power and the earlier one, from which FlushCap decides whether to count,
   * jump or do nothing.
   */
  private readonly power = new CapabilityWatch();

  /** Called once by the main view. */
  InitData(): void {
    const { RoleAvatar, BtnOther, BtnVip, ActItem } = this.viewNode;
    // Other windows may borrow the bar.
    ViewManager.Inst().registComp(MainTop, this);
    RoleAvatar.onClick(this.OnClickAvatar, this);
    BtnOther.onClick(this.onBtnClick, this);
    BtnVip.onClick(this.OnClickVip, this);

    const role = RoleData.Inst();
    const { record } = hubSources.vipLevel;
    this.handleCollector.Add(SMDHandle.Create(role.ResultData, () => this.FlushRoleInfoShow()));
    this.handleCollector.Add(SMDHandle.Create(role.MainFlush, () => this.FlushRoleHeadInfo(), 'flush_red'));
    // The VIP source may have no record; the level is then drawn by InitView and not followed
    // afterwards.
    if (record !== undefined) this.handleCollector.Add(SMDHandle.Create(record, () => this.FlushVip()));

    this.showCurrencies();
    BtnOther.SetData({ ModKey: Mod.Other.View, mod: Mod.Other });
    hooks.guideAnchor('BtnMainOther', BtnOther);
    ActItem.InitData(ACTIVITY_ENTER_TYPE.RAND);
    this.InitView();
  }

  private showCurrencies(): void {
    const { Currency1, Currency2, Currency3 } = this.viewNode;
    Currency1.SetCurrencyId(CommonId.Diamond);
    Currency2.SetCurrencyId(CommonId.Gold);
    Currency3.SetCurrencyId(FuLiBiData.Inst().CoinItemId, true);
    for (const currency of [Currency1, Currency2, Currency3]) currency.BtnAddShow(false, amountPlace);
  }

  InitView(): void {
    this.FlushRoleInfoShow();
    this.FlushRoleHeadInfo();
    this.FlushVip();
  }

  FlushRoleInfoShow(): void {
    const { NameShow, RoleAvatar } = this.viewNode;
    const { ResultData, avatar_out_texture } = RoleData.Inst();
    UH.SetText(NameShow, ResultData.roleinfo.name);
    RoleAvatar.SetData(ResultData.roleinfo);
    // A texture set on the role data takes precedence. The else branch is needed so that an avatar
    // shown earlier this way gives way once the texture is gone.
    if (avatar_out_texture) RoleAvatar.SeSpriteFrame(avatar_out_texture);
    else RoleAvatar.DefaultShow();
    this.FlushCap();
  }

  /** Another power than before is counted to. */
  FlushCap(): void {
    const { cur: cap, pre: before } = this.power.look();
    // Role news often leaves the power as it was. Returning before stopAll lets a count that is
    // under way finish.
    if (cap === before) return;
    const { CapShow, UIEffectShow } = this.viewNode;
    Tween.stopAll(this);
    // To or from 0 there is no counting: a first power of 5000 stands there at once instead of
    // racing up from nothing.
    if (before === 0 || cap === 0) {
      CapShow.SetData(cap);
      return;
    }
    // From 1000 to 1600 the number runs for 0.6 seconds, rounded so that no fractions show.
    // Passing this as the last argument ties the tween to the component, which is how stopAll
    // finds it.
    tweenNumber(before, cap, seconds.count, (value) => CapShow.SetData(Math.round(value)), undefined, this);
    // A loss is counted down too, but without the effect.
    if (cap < before) return;
    UIEffectShow.PlayEff(riseEffect);
    UIEffectShow.StopAllEff(seconds.shine);
  }

  FlushRoleHeadInfo(): void {
    this.viewNode.RoleAvatar.SetNum(RoleData.Inst().GetSettingRedPoint());
  }

  FlushVip(): void {
    // The title takes text, so the numeric level is converted, and a level of 0 shows as "0".
    this.viewNode.BtnVip.title = String(hubSources.vipLevel.get());
  }

  OnClickAvatar(): void {
    openFeature('RoleSettingView');
  }

  onBtnClick(): void {
    clickSound();
    openFeature(Mod.Other.View);
  }

  OnClickVip(): void {
    openFeature('VipView');
  }

  /**
   * Hiding the bar can cut the celebration short, so the effect is stopped here instead of being
   * left to its 1.4 seconds.
   */
  override onDisable(): void {
    super.onDisable();
    this.viewNode.UIEffectShow.StopEff(riseEffect);
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}

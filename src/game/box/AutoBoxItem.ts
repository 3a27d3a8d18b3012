/*
 * Binds the button for automatic opening to two independent sources: the `auto_statu` field of the
 * box record, which drives the turning animation, and the unlock state of `Mod.BoxTrust.View`,
 * which greys the button and may bring up the hint. Both are read once at construction and then
 * followed by subscriptions, which `onDestroy` gives back. A click goes on to `onClickAuto` when
 * the function is open, and otherwise shows a message with the level it needs.
 */
import { Language } from '#config/Language';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { onClickAuto } from './autoOpening';
import { AUTO_STATUS } from './BOX_STATUS';
import { BoxData } from './BoxData';
import { boxSources } from './boxSources';

/** The button turns while boxes open by themselves. */
export class MainBoxAutoButton extends UIButton {
  PlayAuto(): void {
    this.getTransition('AutoAnim')?.play(undefined, -1);
  }

  StopAuto(): void {
    this.getTransition('AutoAnim')?.stop();
  }
}

const key = Mod.BoxTrust.View;

/** Automatic opening on the main screen, with a hint until the player has looked at its rules. */
export class AutoBoxItem extends BaseItem {
  override viewNode = { BtnBoxAuto: child<MainBoxAutoButton>(), AutoBoxTip: child<UIObject>() };
  private readonly handleCollector = HandleCollector.Create();
  /** The role that was told of the unlock. */
  private unlockedFor = 0;

  /**
   * The present state is applied before `RgCheckFunc` registers the callback, so that
   * `onUnlockState` can tell an unlock that happens later from one that was there from the start.
   */
  override onConstruct(): void {
    super.onConstruct();
    const { BtnBoxAuto, AutoBoxTip } = this.viewNode;
    const record = BoxData.Inst().GetboxResultData();
    this.handleCollector.Add(SMDHandle.Create(record, () => this.flushStatus(), 'auto_statu'));
    BtnBoxAuto.onClick(this.OnClickAuto, this);
    AutoBoxTip.visible = false;
    hooks.guideAnchor('BtnBoxAuto', BtnBoxAuto);
    this.flushStatus();
    BtnBoxAuto.greyed = !this.isOpen;
    // A role that already has the function counts as told, so `onUnlockState` shows it no hint and
    // starts no guide.
    if (this.isOpen) this.unlockedFor = RoleData.Inst().GetRoleId();
    FunOpen.Inst().RgCheckFunc(key, this.onUnlockState);
  }

  private get isOpen(): boolean {
    return FunOpen.Inst().GetFunIsOpen(key).is_open;
  }

  private flushStatus(): void {
    const { BtnBoxAuto } = this.viewNode;
    // `STOP` matches neither branch, so a pause leaves the animation as it is: a button that
    // turned before goes on turning until `OVER`.
    const status = BoxData.Inst().getAutoStatus();
    if (status === AUTO_STATUS.START) BtnBoxAuto.PlayAuto();
    else if (status === AUTO_STATUS.OVER) BtnBoxAuto.StopAuto();
  }

  /**
   * An arrow function in a field keeps `this` and is one and the same reference for `RgCheckFunc`
   * and `ClearRgFunc`.
   */
  private readonly onUnlockState = (_key: number | string, isOpen: boolean) => {
    const { BtnBoxAuto, AutoBoxTip } = this.viewNode;
    const roleId = RoleData.Inst().GetRoleId();
    BtnBoxAuto.greyed = !isOpen;
    // A hint left over from another role is hidden even if the new role goes no further than the
    // next check.
    if (roleId !== this.unlockedFor) AutoBoxTip.visible = false;
    // Role id 0 is passed over without being remembered, so a call that comes before the id is
    // known does not use up the hint.
    if (!isOpen || roleId === 0 || roleId === this.unlockedFor) return;
    this.unlockedFor = roleId;
    // A stored 1 suppresses both the hint and the guide. The role was remembered just before, so
    // further calls for it end at the check above.
    if (LocalStorageHelper.PrefsInt(LocalStorageHelper.AutoBoxOpenTip()) === 1) return;
    AutoBoxTip.visible = true;
    boxSources.startAutoGuide();
  };

  OnClickAuto(): void {
    AudioManager.Inst()?.Play(AudioTag.TongYongClick);
    this.viewNode.AutoBoxTip.visible = false;
    if (this.isOpen) onClickAuto();
    else {
      // Without a config row the message names level 0.
      const level = FunOpen.Inst().GetFunOpenCfg(key)?.level ?? 0;
      PublicPopupCtrl.Inst().Center(Format(Language.Box.tip8, level));
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    FunOpen.Inst().ClearRgFunc(key, this.onUnlockState);
    HandleCollector.Destory(this.handleCollector);
  }
}

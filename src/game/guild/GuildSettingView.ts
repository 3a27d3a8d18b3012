/*
 * Edits the guild's level requirement and its two join settings, and can dismiss the guild after a
 * question. The fields follow the shared guild info while the window is open, but choices not yet
 * saved survive updates that don't touch them. Nothing is stored locally on confirming: all three
 * values go to the server together.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildReqType } from './GuildConfig';
import { GuildCtrl, guildRequest } from './GuildCtrl';
import { GuildData } from './GuildData';

/**
 * The names are those of the view's controllers, and they also serve as keys for the known values.
 */
type Choice = 'AutoSel' | 'SearchSel';

/** Who can join the guild and how; its officers can also end it here. */
@registView
export class GuildSettingView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildSetting',
    ViewName: 'GuildSettingView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnConfirm: child<UIObject>(),
    BtnDismiss: child<UIObject>(),
    InputField: child<UIInput>(),
  };
  /** The settings as the guild has them. */
  private known: Partial<Record<Choice, number>> = {};

  override InitData(): void {
    const { Board, BtnConfirm, BtnDismiss, InputField } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    BtnDismiss.onClick(this.OnClickDismiss, this);
    InputField.text = '';
    // With nothing known, the first FlushInfo sets both controllers, so choices left from an
    // earlier opening are dropped.
    this.known = {};
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.FlushInfo(), 'Info');
    this.FlushInfo();
  }

  private choice(name: Choice) {
    return this.view!.getController(name)!;
  }

  private FlushInfo(): void {
    const { appLevel, autoApp, canSearch } = GuildData.Inst().ResultData.Info;
    // The present level is only a hint, so an update never overwrites what the player is typing.
    this.viewNode.InputField.hint = String(appLevel);
    this.follow('AutoSel', autoApp);
    this.follow('SearchSel', canSearch);
  }

  /** What the player has chosen but not saved stays until somebody changes that very setting. */
  private follow(name: Choice, value: number): void {
    // If the guild has 0 and the player picks 1, another update with 0 leaves the 1 alone. Only a
    // value that differs from the last known one moves the controller.
    if (this.known[name] !== value) this.choice(name).selectedIndex = value;
    this.known[name] = value;
  }

  /** Without a new level the present one stays. */
  private OnClickConfirm(): void {
    const { text, hint } = this.viewNode.InputField;
    const choices = [this.choice('AutoSel').selectedIndex, this.choice('SearchSel').selectedIndex] as const;
    this.closeView();
    // An empty field falls back to the hint, so a hint of "30" sends 30. A typed "0" is a
    // non-empty string and is sent as 0.
    GuildCtrl.Inst().SendGuildReqSetGuild(Number(text || hint), ...choices);
  }

  private OnClickDismiss(): void {
    const cb = () => {
      this.closeView();
      GuildCtrl.Inst().SendGuildReqDismiss();
    };
    const { DismissTips: desc } = Language.Guild.GuildInfo;
    // The question is built by a function that looks at the guild at that moment, and it yields
    // nothing when the player is in none.
    PublicPopupCtrl.Inst().AskFirst(guildRequest(GuildReqType.dismiss), () =>
      GuildData.Inst().IsInGuild() ? { desc, type: DialogTipsTypes.guild_dismiss, cb } : undefined,
    );
  }
}

/*
 * Lets the player choose what automatic digging keeps and at what speed, and starts or stops it.
 * The first settings from the server become the window's own copy; each choice changes that copy,
 * puts it into `FishData` and sends the whole set. Until the copy exists, the controls are locked
 * and choices are ignored. Starting needs an active privilege card, while stopping does not.
 */
import { GetDaXie } from '#config/helpers/numberWords';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIText } from '#platform/ui/UIText';
import type { PB_WaBaoSet } from '#proto';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';

const texts = Language.Fish.FishSetting;

/** Each switch with the setting that it changes. */
const switches = {
  Toggle1: 'eqalityMark',
  Toggle2: 'newRecord',
  Toggle3: 'newBook',
  Toggle4: 'speedUp',
} as const;

/** Automatic digging: what it keeps, how fast it is, its start and its end. */
@registView
export class FishSettingView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishSetting',
    ViewName: 'FishSettingView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    CbQuality: child<CommonComboBox>(),
    Toggle1: child<UIButton>(),
    Toggle2: child<UIButton>(),
    Toggle3: child<UIButton>(),
    Toggle4: child<UIButton>(),
    BtnStart: child<UIButton>(),
    BtnStop: child<UIButton>(),
    Tip: child<UIText>(),
    TitleS4: child<UIText>(),
  };

  /** None before the server has told them: until then nothing can be chosen. */
  private settings: PB_WaBaoSet | undefined;

  override InitData(): void {
    const { Board, CbQuality, BtnStart, BtnStop } = this.viewNode;
    const data = FishData.Inst();
    // Read once for the two buttons below. That is enough, as starting and stopping both close the
    // window.
    const { autoWaBao } = data;
    Board.SetData(new BoardData(this));
    CbQuality.items = data.GetAutoQualityDesc();
    // `values` holds what is stored and sent, `items` what is read on screen. The lists belong
    // together by position, and they must be set before `takeSettings` picks a value.
    CbQuality.values = data.GetAutoQualityParam();
    CbQuality.items_rich = data.GetAutoQualityColor().map((color) => `#${color}`);
    CbQuality.on(UIEvent.Changed, () => this.change({ eqality: Number(CbQuality.value) }));
    for (const [toggle, setting] of this.switches) {
      // The setting's name becomes the key of the change, and the switch is stored as 1 or 0:
      // turning on `Toggle4` gives `speedUp` 1.
      toggle.on(UIEvent.Changed, () => this.change({ [setting]: Number(toggle.selected) }));
    }
    BtnStart.onClick(this.OnClickStart, this);
    BtnStop.onClick(this.OnClickStop, this);
    BtnStart.visible = !autoWaBao;
    BtnStop.visible = autoWaBao;
    this.AddSmartDataCare(data.ResultData, () => this.takeSettings(), 'WaBaoSetingInfo');
    // Covers settings that have come before the window opened; the line above covers those that
    // come later.
    this.takeSettings();
    this.showPrivileges();
  }

  /**
   * Pairs each node with its setting, so binding and drawing go by the same table.
   */
  private get switches() {
    return Object.entries(switches).map(
      ([name, setting]) => [this.viewNode[name as keyof typeof switches], setting] as const,
    );
  }

  /** The first ones count: later messages are the answers to what was chosen here. */
  private takeSettings(): void {
    const { CbQuality } = this.viewNode;
    // Once filled, this keeps the same object, so a late answer cannot undo a newer choice. While
    // it is empty, each message gives it another try.
    this.settings ??= FishData.Inst().GetWaBaoSetingInfo();
    const { settings } = this;
    CbQuality.touchable = settings !== undefined;
    for (const [toggle, setting] of this.switches) {
      toggle.touchable = settings !== undefined;
      // Without settings each switch shows as off.
      toggle.selected = settings?.[setting] === 1;
    }
    if (settings === undefined) return;
    // What is shown is what counts.
    if (!CbQuality.values.includes(String(settings.eqality))) settings.eqality = Number(CbQuality.values[0]);
    CbQuality.value = settings.eqality;
  }

  /** Counts at once, before the server answers. */
  private change(choice: Partial<PB_WaBaoSet>): void {
    // Needed because a control may report a change before there is anything to change.
    if (this.settings === undefined) return;
    // `Object.assign` returns the window's own copy, so `FishData` and this window share one
    // object from here on. The message therefore carries all settings, not only the one just
    // chosen.
    FishData.Inst().ResultData.WaBaoSetingInfo.boxSet = Object.assign(this.settings, choice);
    FishCtrl.Inst().SendWaBaoSetReq(this.settings);
  }

  /** The card that allows automatic digging. */
  private get card(): { isActive: boolean; name: string } {
    const privileges = PrivilegeData.Inst();
    // The privilege names the card type, and the card type gives both the state and the name. It
    // is looked up on each use, so a card bought while the window is open counts at the next
    // press.
    const { card_type } = privileges.GetPrivilegeParamByType(PRIVILEGE_TYPE.FISH_TRUST_OPEN);
    return {
      isActive: privileges.IsPrivilegeActive(card_type),
      name: privileges.GetPrivilegeRewardCfgByCardType(card_type)?.name ?? '',
    };
  }

  private showPrivileges(): void {
    const { Tip, Toggle4, TitleS4 } = this.viewNode;
    const speed = PrivilegeData.Inst().ActiveParam(PRIVILEGE_TYPE.FISH_SPEED);
    UH.SetText(Tip, Format(texts.PrivilegeTip2, this.card.name));
    // The speed switch and its title appear only when the privilege gives a speed above 0.
    Toggle4.visible = speed > 0;
    TitleS4.visible = speed > 0;
    UH.SetText(TitleS4, Format(texts.SpeedTitle, GetDaXie(speed)));
  }

  private OnClickStart(): void {
    const { isActive, name } = this.card;
    if (!isActive) {
      PublicPopupCtrl.Inst().Center(Format(texts.PrivilegeTip, name));
      // The window stays open, so the player can still change the settings.
      return;
    }
    this.closeView();
    FishData.Inst().AutoWabao(true);
  }

  private OnClickStop(): void {
    this.closeView();
    // No card is asked for here, so digging can be stopped even after the card has run out.
    FishData.Inst().AutoWabao(false);
    PublicPopupCtrl.Inst().Center(texts.StopSucc);
  }
}

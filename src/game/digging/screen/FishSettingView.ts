import { GetDaXie } from '#config/helpers/numberWords';
import { Language } from '#config/Language';
import { ItemColor } from '#framework/enums/ItemColor';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIText } from '#platform/ui/UIText';
import { PB_WaBaoSet } from '#proto';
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

  override InitData(): void {
    const { Board, BtnStart, BtnStop } = this.viewNode;
    const { autoWaBao } = FishData.Inst();
    Board.SetData(new BoardData(this));
    this.bindQuality();
    for (const name of Object.keys(switches)) this.bindSwitch(name as keyof typeof switches);
    BtnStart.onClick(this.OnClickStart, this);
    BtnStop.onClick(this.OnClickStop, this);
    BtnStart.visible = !autoWaBao;
    BtnStop.visible = autoWaBao;
    this.showPrivileges();
  }

  /** The settings themselves: what changes in them counts at once. */
  private get settings(): PB_WaBaoSet {
    const message = FishData.Inst().ResultData.WaBaoSetingInfo;
    message.boxSet ??= PB_WaBaoSet.create({ eqality: ItemColor.Green });
    return message.boxSet;
  }

  private bindQuality(): void {
    const { CbQuality } = this.viewNode;
    const data = FishData.Inst();
    const values = data.GetAutoQualityParam();
    CbQuality.items = data.GetAutoQualityDesc();
    CbQuality.values = values;
    CbQuality.items_rich = data.GetAutoQualityColor().map((color) => `#${color}`);
    // What is shown is what counts.
    if (!values.includes(String(this.settings.eqality))) this.settings.eqality = Number(values[0]);
    CbQuality.value = this.settings.eqality;
    CbQuality.on(UIEvent.Changed, () => {
      this.settings.eqality = Number(CbQuality.value);
      FishCtrl.Inst().SendWaBaoSetReq(this.settings);
    });
  }

  private bindSwitch(name: keyof typeof switches): void {
    const toggle = this.viewNode[name];
    toggle.selected = this.settings[switches[name]] === 1;
    toggle.on(UIEvent.Changed, () => {
      this.settings[switches[name]] = Number(toggle.selected);
      FishCtrl.Inst().SendWaBaoSetReq(this.settings);
    });
  }

  /** The card that allows automatic digging. */
  private get card(): { isActive: boolean; name: string } {
    const privileges = PrivilegeData.Inst();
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
    Toggle4.visible = speed > 0;
    TitleS4.visible = speed > 0;
    UH.SetText(TitleS4, Format(texts.SpeedTitle, GetDaXie(speed)));
  }

  private OnClickStart(): void {
    const { isActive, name } = this.card;
    if (!isActive) {
      PublicPopupCtrl.Inst().Center(Format(texts.PrivilegeTip, name));
      return;
    }
    this.closeView();
    FishData.Inst().AutoWabao(true);
  }

  private OnClickStop(): void {
    this.closeView();
    FishData.Inst().AutoWabao(false);
    PublicPopupCtrl.Inst().Center(texts.StopSucc);
  }
}

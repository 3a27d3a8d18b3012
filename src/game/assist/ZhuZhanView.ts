import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCZhuZhanItem } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { HelpCard } from './HelpCard';
import type { HelpInfo } from './HelpInfo';
import { ZhuZhanCtrl } from './ZhuZhanCtrl';
import { type HelpTab, ZhuZhanData } from './ZhuZhanData';
import { ZhuZhanType } from './ZhuZhanType';

class ZhuZhanTab extends BaseItemGB<HelpTab> {
  override viewNode = { TitleUp: child<UIText>(), TitleDown: child<UIText>() };

  override SetData(tab: HelpTab): void {
    super.SetData(tab);
    UH.SetText(this.viewNode.TitleUp, tab.title);
    UH.SetText(this.viewNode.TitleDown, tab.title);
  }
}

class ChatHelpCell extends HelpCard<PB_SCZhuZhanItem> {
  override SetData(entry: PB_SCZhuZhanItem): void {
    super.SetData(entry);
    this.showRole(entry.roleInfo);
    this.showHelpType(entry.zhuZhanType, 'ZhuZhan');
  }

  protected override OnClickHelp(): void {
    const { zhuZhanType, index } = this.GetData();
    const data = ZhuZhanData.Inst();
    // The count of today rises with the answer to any other invitation too.
    const isGone = () => !data.GetZhuZhanList(zhuZhanType).some((entry) => entry.index === index);
    askOnce(`help ${zhuZhanType} ${index}`, data.ActInfo, isGone, () => {
      ZhuZhanCtrl.Inst().SendHelpOther(zhuZhanType, index);
    });
  }
}

/** Players who ask for help, by what they need it for. */
@registView
export class ZhuZhanView extends BaseView<HelpInfo | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'ZhuZhan,Chat',
    ViewName: 'ZhuZhanView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ZhuZhanTab', ExtendsClass: ZhuZhanTab },
    { ResName: 'ChatHelpCell', ExtendsClass: ChatHelpCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TabList: child<UIList>(),
    ListContent: child<UIList>(),
    Empty: child<UIObject>(),
    HelpTimes: child<UIText>(),
    InviteTimes: child<UIText>(),
    BtnGo: child<UIButton>(),
  };
  private type = ZhuZhanType.TYPE_BOSS;
  /** The card that was tapped in the chat, until its entry was shown. */
  private card: HelpInfo | undefined;

  override InitData(card: HelpInfo | undefined): void {
    const { Board, TabList, BtnGo } = this.viewNode;
    const data = ZhuZhanData.Inst();
    this.card = card?.role_id ? card : undefined;
    Board.SetData(new BoardData(this, Language.ZhuZhan.Title));
    BtnGo.onClick(this.OnClickGo, this);
    this.AddSmartDataCare(data.ActInfo, () => this.Flush(), 'flush');
    const tabs = data.GetTabList();
    const tab = tabs.findIndex(({ type }) => type === this.card?.help_type);
    TabList.SetData(tabs, (item: ZhuZhanTab) => this.OnClickTab(item.GetData().type), Math.max(0, tab));
    if (tabs.length === 0) this.Flush();
  }

  private OnClickTab(type: ZhuZhanType): void {
    this.type = type;
    this.Flush();
    this.showWanted();
  }

  /** Scrolls to the card from the chat, else to the newest entry: once, not whenever something changes. */
  private showWanted(): void {
    const entries = ZhuZhanData.Inst().GetZhuZhanList(this.type, true);
    const wanted = entries.findIndex(({ roleInfo }) => roleInfo?.roleId === this.card?.role_id);
    this.viewNode.ListContent.scrollToView(wanted < 0 ? entries.length - 1 : wanted);
    this.card = undefined;
  }

  private Flush(): void {
    const { ListContent, Empty, InviteTimes, HelpTimes } = this.viewNode;
    const { type } = this;
    const data = ZhuZhanData.Inst();
    const entries = data.GetZhuZhanList(type, true);
    ListContent.SetData(entries);
    Empty.visible = entries.length === 0;
    const { InviteTimes: inviteText, HelpTimes: helpText } = Language.ZhuZhan;
    showLeft(InviteTimes, inviteText, data.GetInviteTimes(type), data.GetInviteMaxTimes(type));
    showLeft(HelpTimes, helpText, data.GetHelpOtherTimes(type), data.GetHelpOtherMaxTimes(type));
  }

  private OnClickGo(): void {
    openFeature(this.type === ZhuZhanType.TYPE_BOSS ? Mod.ShuXingBoss.View : Mod.InscriptionTower.Main);
  }
}

function showLeft(field: UIText, text: string, used: number, limit: number): void {
  const left = limit - used;
  const color = left > 0 ? COLORSTR.Green3 : COLORSTR.Red5;
  UH.SetText(field, Format(text, `${ColorStr(left, color)}/${limit}`));
}

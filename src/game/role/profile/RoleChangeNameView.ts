/*
 * Lets the player type a name, checks it and asks the server to set it. A click goes through the
 * cost, then the client's own rules, then the channel's content check, and the first that fails
 * ends it with a message. The channel may answer later through a callback, so both ways meet in
 * send. The tip about the cost follows the role's info, which also tells whether the first change
 * is still free.
 */
import { BannedWordFilter } from '#config/filter/BannedWordFilter';
import { ChatFilter } from '#config/filter/ChatFilter';
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { WordFilterType } from '#game/host/GameToChannel';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RoleCtrl } from '../RoleCtrl';
import { RoleData } from '../RoleData';

/**
 * Limits the input field and is checked again in refusalOf, where length counts UTF-16 units, so a
 * character outside the basic plane counts as two.
 */
const longestName = 8;

/** Gives the role another name; the first time is free. */
@registView
export class RoleChangeNameView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RoleChangeName',
    ViewName: 'RoleChangeNameView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TipShow: child<UIText>(),
    NameInput: child<UIInput>(),
    BtnChange: child<UIButton>(),
  };

  override InitData(): void {
    const { Board, NameInput, BtnChange } = this.viewNode;
    Board.SetData(new BoardData(this));
    NameInput.hint = Language.RoleSetting.TipName;
    NameInput.maxLength = longestName;
    BtnChange.onClick(this.OnClickChange, this);
    // A successful first change ends the free one, so the tip must be made again when roleinfo
    // changes.
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushTip(), 'roleinfo');
    this.FlushTip();
  }

  /** Nothing while a new name is free. */
  private get cost(): ItemAmount | undefined {
    return RoleData.Inst().IsRoleFirstChangedName() ? undefined : Cfg.CfgDundriesData?.other[0]?.rename[0];
  }

  private FlushTip(): void {
    const { ChangeNameFreeTip, ChangeNameTip } = Language.RoleSetting;
    const { cost } = this;
    const tip = cost ? Format(ChangeNameTip, Item.GetName(cost.item_id), cost.num) : ChangeNameFreeTip;
    UH.SetText(this.viewNode.TipShow, tip);
  }

  private OnClickChange(): void {
    const name = this.viewNode.NameInput.text.trim();
    const { cost } = this;
    const refusal = refusalOf(name);
    // The cost comes first: a player who lacks the item hears of that even if the name is bad as
    // well. While the change is free, cost is undefined and this branch is skipped.
    if (cost && Item.GetNum(cost.item_id) < cost.num)
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(cost.item_id);
    else if (refusal !== undefined) PublicPopupCtrl.Inst().Center(refusal);
    else if (
      !ChannelAgent.Inst().CheckContent(WordFilterType.ROLE_NAME, name, (ok) => this.onChecked(name, ok))
    ) {
      // Reached when CheckContent returns false; otherwise sending is left to onChecked.
      this.send(name);
    }
  }

  /**
   * The name comes along from the click, so the one that is sent is the one that was checked, even
   * if the input has changed meanwhile.
   */
  private onChecked(name: string, isPassed: boolean): void {
    if (isPassed) this.send(name);
    else PublicPopupCtrl.Inst().Center(Language.Chat.IllegalContent);
  }

  private send(name: string): void {
    // Success is read from the role's data: the request counts as fulfilled once the role bears
    // exactly this name.
    const isNamed = () => RoleData.Inst().GetRoleName() === name;
    const ask = () => {
      RoleCtrl.Inst().SendRoleNameSet(name);
      this.viewNode.NameInput.text = '';
    };
    askOnce('RoleName', RoleData.Inst().ResultData, isNamed, ask, (isTrue) => {
      if (isTrue) PublicPopupCtrl.Inst().Center(Language.RoleSetting.ChangeNameSucc);
    });
  }
}

/** Why a name can't be taken, as far as the client knows. */
function refusalOf(name: string): string | undefined {
  // The caller has trimmed the name, so one made of spaces alone ends up here too.
  if (name === '') return Language.RoleSetting.EmptyStr;
  if (name.length > longestName) return Language.RoleSetting.LengthMax;
  const isIllegal = BannedWordFilter.ins.filterWord(name).has || ChatFilter.Inst().IsIllegal(name);
  return isIllegal ? Language.Chat.IllegalContent : undefined;
}

import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { WordFilterType } from '#game/host/GameToChannel';
import type { AvatarGuildCell } from '#game/widgets/AvatarGuildCell';
import type { UIInput } from '#platform/ui/UIInput';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildReqType, guildNameLength, ICON_NUM_MAX } from './GuildConfig';
import { GuildCtrl, guildRequest } from './GuildCtrl';
import { GuildData } from './GuildData';
import { whenClean } from './whenClean';

/** Founds a guild. */
@registView
export class GuildCreateView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildCreate',
    ViewName: 'GuildCreateView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnChange: child<UIObject>(),
    BtnCreate: child<UIObject>(),
    InputField: child<UIInput>(),
    CostIcon: child<UILoader>(),
    CostNum: child<UIText>(),
    AvatarShow: child<AvatarGuildCell>(),
  };
  private emblem = 1;

  override InitData(): void {
    const { Board, BtnChange, BtnCreate, CostIcon, CostNum } = this.viewNode;
    const data = GuildData.Inst();
    const [price] = data.CfgOtherFound();
    Board.SetData(new BoardData(this));
    BtnChange.onClick(() => this.showEmblem((this.emblem % ICON_NUM_MAX) + 1));
    BtnCreate.onClick(this.OnClickCreate, this);
    UH.SetIcon(CostIcon, price && Item.GetIconId(price.item_id), ICON_TYPE.ITEM);
    UH.SetText(CostNum, price?.num);
    this.AddSmartDataCare(data.ResultData, () => data.IsInGuild() && this.closeView(), 'Info');
    this.showEmblem(1);
  }

  private showEmblem(emblem: number): void {
    this.emblem = emblem;
    this.viewNode.AvatarShow.SetData({ headIconId: emblem });
  }

  private OnClickCreate(): void {
    const name = this.viewNode.InputField.text;
    const { NameNumTips1, NameNumTips2, CreateTips } = Language.Guild.GuildCreate;
    if (name.length < guildNameLength.least) PublicPopupCtrl.Inst().Center(NameNumTips1);
    else if (name.length > guildNameLength.most) PublicPopupCtrl.Inst().Center(NameNumTips2);
    else {
      const { emblem } = this;
      const cb = () => GuildCtrl.Inst().SendGuildReqCreateGuild(emblem, name);
      const question = { desc: CreateTips, type: DialogTipsTypes.guild_create, cb };
      // Somebody may let the player into their guild meanwhile.
      whenClean(name, WordFilterType.GUILD_NAME, () =>
        PublicPopupCtrl.Inst().AskFirst(guildRequest(GuildReqType.create_guild, emblem), () =>
          GuildData.Inst().IsInGuild() ? undefined : question,
        ),
      );
    }
  }
}

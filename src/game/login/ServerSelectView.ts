/*
 * Shows the servers in groups and turns a tap into either a stored choice or a switch of server. A
 * tapped group changes currentGroup, and the watcher on that field refills the server list from
 * LoginData. What a tapped server does depends on the last login result: before a successful login
 * it is only remembered, afterwards Main leaves the present server for it. The rows hold no state
 * beyond their data and are drawn from the server entry and the account's role there.
 */
import { Login } from '#config/texts/login';
import { Tip } from '#config/texts/shared';
import { TimeHelper } from '#config/time/TimeHelper';
import { COLORS } from '#framework/enums/COLORS';
import { Base64 } from '#framework/helpers/Base64';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { Progress } from '#launch/Progress';
import { type ServerEntry, ServerFlag } from '#launch/QueryData';
import { reportProgress } from '#launch/reportProgress';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { LoginAckResult } from './LoginAckResult';
import { LoginData } from './LoginData';
import { Main } from './Main';
import { groupRange } from './serverGroups';

/** The marks of server states in the package. */
const stateSprites: Record<ServerFlag, string> = {
  [ServerFlag.Closed]: 'WeiHu',
  [ServerFlag.New]: 'XinFu',
  [ServerFlag.Busy]: 'YongJi',
  [ServerFlag.Full]: 'BaoManDi',
  [ServerFlag.Testing]: 'CeShi',
  [ServerFlag.Maintenance]: 'WeiHu',
};

class ServerSelectViewData {
  /** 0 for the servers where the account has a role. */
  @smartdata currentGroup = 0;
}

export class ServerSelectViewServerItem extends BaseItemGB<ServerEntry> {
  override viewNode = {
    title: child<UIText>(),
    RoleNameShow: child<UIText>(),
    MeObj: child<UIObject>(),
    StateSp: child<UILoader>(),
    StateShow: child<UIText>(),
  };

  /**
   * Both branches below set the title, the role text and the mark, so a row that is given another
   * server keeps nothing of the former one. A shut server is merely drawn in gray: the tap is not
   * blocked here, and ServerConnection decides later whether it lets the account in.
   */
  override SetData(server: ServerEntry): void {
    super.SetData(server);
    const { id, flag } = server;
    const { RoleNameShow, MeObj, StateSp, StateShow } = this.viewNode;
    const isShut = flag === ServerFlag.Closed || flag === ServerFlag.Maintenance;
    UH.SpriteName(StateSp, 'SelectServer', stateSprites[flag]);
    UH.SetText(StateShow, Login.StateShow[flag], isShut ? COLORS.Gray2 : COLORS.Yellow8);
    const role = LoginData.Inst().GetServerRoleInfoById(id);
    MeObj.visible = role !== undefined;
    if (role === undefined) {
      this.title = Format(Login.SeverNameShow2, id);
      UH.SetText(RoleNameShow, Login.NoRole);
    } else {
      this.title = Format(Login.SeverNameShow1, id, TimeHelper.Ago(role.last_login_time));
      UH.SetText(RoleNameShow, Format(Login.RoleNameShow, Base64.utf8_decode(role.role_name), role.level));
    }
  }

  GetServerId(): number {
    return this.GetData().id;
  }
}

export class ServerSelectViewGroupItem extends BaseItemGB<string> {
  override viewNode = { TitleShow1: child<UIText>(), TitleShow2: child<UIText>() };

  /**
   * Both texts carry the same label, so it reads alike in whichever of them is showing.
   */
  override SetData(label: string): void {
    super.SetData(label);
    UH.SetText(this.viewNode.TitleShow1, label);
    UH.SetText(this.viewNode.TitleShow2, label);
  }
}

/** Lets the player choose a server, also while playing on another one. */
@registView
export class ServerSelectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'SelectServer',
    ViewName: 'ServerSelectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  /**
   * The click handler calls GetServerId on the tapped item, which relies on ItemServer being bound
   * to its class here.
   */
  protected override extendsCfg = [
    { ResName: 'ItemServer', ExtendsClass: ServerSelectViewServerItem },
    { ResName: 'ItemGroup', ExtendsClass: ServerSelectViewGroupItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    grouplist: child<UIList>(),
    itemlist: child<UIList>(),
  };
  private readonly data = CreateSMD(ServerSelectViewData);

  override InitData(): void {
    const { Board, grouplist, itemlist } = this.viewNode;
    Board.SetData(new BoardData(this));
    itemlist.setVirtual();
    itemlist.on(UIEvent.ClickItem, this.onCliCKItem, this);
    // The field is watched by its name as a string, so renaming currentGroup means changing it
    // here too.
    this.AddSmartDataCare(this.data, () => this.showServers(), 'currentGroup');
    grouplist.setVirtual();
    grouplist.on(UIEvent.ClickItem, () => {
      // The index serves directly as the group number. Writing it is enough, as the watcher above
      // refills the server list.
      this.data.currentGroup = grouplist.selectedIndex;
    });
    grouplist.SetData(groupLabels());
    grouplist.selectedIndex = 0;
    // currentGroup already starts at 0 and has not changed yet, so the first list is filled by a
    // direct call.
    this.showServers();
  }

  private showServers(): void {
    this.viewNode.itemlist.SetData(LoginData.Inst().GetShowServerShowListByGroup(this.data.currentGroup));
  }

  private onCliCKItem(item: ServerSelectViewServerItem): void {
    reportProgress(Progress.ServerTapped);
    const { ResultData } = LoginData.Inst();
    const id = item.GetServerId();
    // Here currentId is only noted; no connection is started.
    if (ResultData.result !== LoginAckResult.LOGIN_RESULT_SUC) ResultData.currentId = id;
    else if (id === ResultData.currentId) PublicPopupCtrl.Inst().Center(Tip.selectServerError);
    else Main.Inst().switchServer(id);
    this.closeView();
    reportProgress(Progress.ServerSelectClosed);
  }
}

/**
 * The position of a label must equal its group number, since the click handler uses the selected
 * index as the group. With a count of 3 the result is the recent servers at 0, followed by the
 * ranges of groups 1 and 2, which groupRange derives from the total number of servers.
 */
function groupLabels(): string[] {
  const { server_list } = LoginData.Inst();
  const count = LoginData.Inst().GetServerGroupCount();
  return Array.from({ length: count }, (_, group) =>
    group === 0 ? Login.RecentLogin : Format(Login.Group, groupRange(server_list.length, group)),
  );
}

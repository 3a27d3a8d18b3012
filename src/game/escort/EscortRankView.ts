/*
 * Shows the interception and escort rankings as two tabs, with the ranked rows and the player's
 * own row. The view keeps no rows itself: requests go out through RankCtrl, the rows are read from
 * RankData, and a change there redraws the selected tab. Both rankings are cleared on opening and
 * again on closing, so that a visit does not begin with the rows of the last one.
 */
import { Language } from '#config/Language';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData, type RankRow } from '#game/rank/RankData';
import { lookAtRole } from '#game/role/other/lookAtRole';
import { OTHER_ROLE_REQ_TYPE } from '#game/role/other/OTHER_ROLE_REQ_TYPE';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headOf } from '#game/widgets/heads';
import { showRank } from '#game/widgets/showRank';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { rankingTabs } from './EscortReward';

/**
 * Indexed by the selected tab, so the order must match rankingTabs: 0 for interceptions, 1 for
 * escorts.
 */
const rankings = [RANK_TYPE.InterceptScore, RANK_TYPE.EscortScore];

class EscortRankItem extends BaseItem<RankRow> {
  override viewNode = {
    icon: child<UILoader>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    LayerShow: child<UIText>(),
    RankTxt: child<UIText>(),
    RankImg: child<UILoader>(),
    Head: child<AvatarCell>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Head.onClick(this.OtherRoleInfo, this);
  }

  override SetData(row: RankRow): void {
    super.SetData(row);
    const { icon, NameShow, LevelShow, LayerShow, RankTxt, RankImg, Head } = this.viewNode;
    const { roleinfo, value } = row.info;
    // A row without a role id counts as the player's own, so the own row keeps its special
    // background even when it carries no role info.
    const isOwn = !roleinfo?.roleId || roleinfo.roleId === RoleData.Inst().GetRoleId();
    Head.SetData(headOf(roleinfo));
    UH.SetText(NameShow, `${row.name}(S.${row.server_id})`);
    UH.SetText(LayerShow, Format(Language.Escort.JiFen, String(value)));
    UH.SetText(LevelShow, `Lv.${roleinfo?.level ?? 0}`);
    UH.SpriteName(icon, 'EscortRank', isOwn ? 'WenZiDi3' : 'WenZiDi2');
    showRank(RankImg, RankTxt, row.rank, '--');
  }

  private OtherRoleInfo(): void {
    const { roleinfo, value } = this.GetData().info;
    // Without role info there is nobody to look up, and the tap does nothing.
    if (roleinfo) lookAtRole(roleinfo.roleId, OTHER_ROLE_REQ_TYPE.Escort, Number(value));
  }
}

/** The best interceptors and the best captains. */
@registView
export class EscortRankView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EscortRank',
    ViewName: 'EscortRankView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Ties the component of this name to the class that draws a row; MyItem uses the same class for
   * the player's own row.
   */
  protected override extendsCfg = [{ ResName: 'EscortRankItem', ExtendsClass: EscortRankItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TabList: child<UIList>(),
    List: child<UIList>(),
    NoneObj: child<UIObject>(),
    MyItem: child<EscortRankItem>(),
  };

  private get ranking(): RANK_TYPE {
    // An index outside the array, such as -1 for no selection, falls back to the interception
    // ranking.
    return rankings[this.viewNode.TabList.selectedIndex] ?? RANK_TYPE.InterceptScore;
  }

  override InitData(): void {
    const { Board, TabList, List } = this.viewNode;
    Board.SetData(new BoardData(this, Language.Escort.Title6));
    this.AddSmartDataCare(RankData.Inst().result_info, () => this.OnRankChange(), 'is_change');
    // Reaching the end of the list sends another request for the ranking that is selected at that
    // moment.
    List.on(UIEvent.ScrollEnd, () => RankCtrl.Inst().SendRankReq(this.ranking));
    // Cleared before the tabs are set up with index 0, so that the first drawing cannot bring up
    // old rows.
    for (const type of rankings) RankData.Inst().clearRankData(type);
    TabList.SetData(rankingTabs, () => this.OnClickListItem(), 0);
    // Both rankings are requested, not just the selected one, so the second tab may already have
    // its rows when it is first tapped.
    this.AskWhileOpen(() => {
      for (const type of rankings) RankCtrl.Inst().SendRankReq(type);
    });
  }

  private OnClickListItem(): void {
    // The rows already held are drawn at once, without waiting for the answer. The list then goes
    // back to the top, because its scroll position belonged to the other ranking.
    RankCtrl.Inst().SendRankReq(this.ranking);
    this.OnRankChange();
    this.viewNode.List.scrollToView(0);
  }

  private OnRankChange(): void {
    const { List, NoneObj, MyItem } = this.viewNode;
    const { list, own } = RankData.Inst().GetRankList(this.ranking);
    NoneObj.visible = list.length === 0;
    List.SetData(list);
    // The own row can be missing; it is then hidden and not filled, as SetData needs a row to
    // read.
    MyItem.visible = own !== undefined;
    if (own !== undefined) MyItem.SetData(own);
  }

  override CloseCallBack(): void {
    for (const type of rankings) RankData.Inst().clearRankData(type);
  }
}

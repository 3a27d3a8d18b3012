/*
 * Shows two groups of players, neighbours and enemies, with the items on their territories, and
 * leads to the territory that is picked. flush turns the two lists of TerritoryData into sections.
 * These fill rows within rows: a section holds players, and a player holds items. A button asks
 * for other neighbours, but stays grey until a waiting time counted from neighbour_time is over.
 * Both new data and the countdown's callback run flush, which decides anew whether the button is
 * grey.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { TimeType } from '#framework/enums/TimeType';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { gameClock } from '#framework/time/gameClock';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headWithLevel } from '#game/widgets/heads';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCTerritoryNeighbourRole } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { TERRITORY_REQ } from './TERRITORY_REQ';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';

/**
 * Setting and clearing the anchor must use the same name, so both take it from here.
 */
const flushAnchor = 'TerritoryBtnFlush';
const heights = { role: 156, title: 70, least: 530 };

/**
 * One group of players. The index selects the icon and both texts: 0 for neighbours, 1 for
 * enemies.
 */
interface Section {
  index: number;
  roles: readonly PB_SCTerritoryNeighbourRole[];
}

/**
 * In the order of the sections built in flush. NameList and NameList2 are read with the same
 * index, so a new section needs an entry in all three.
 */
const sectionIcons = ['WeiZhiTuBiao', 'ChouRenTuBiao'];

/** An item that lies on the territory of another player. */
class TerritorySnatchRewardItem extends BaseItem<number> {
  override viewNode = { Icon: child<UILoader>(), Level: child<UIText>() };

  override SetData(seq: number): void {
    // If no row is found for the seq, text and icon are both set from undefined instead of failing
    // on a missing field.
    const row = TerritoryData.Inst().GetItemCfg(seq);
    UH.SetText(this.viewNode.Level, row && Format(Language.Territory.Level, row.item_level));
    UH.SetIcon(this.viewNode.Icon, row?.icon, ICON_TYPE.ITEM);
  }
}

class TerritorySnatchItem extends BaseItem<PB_SCTerritoryNeighbourRole> {
  override viewNode = {
    Name: child<UIText>(),
    Head: child<AvatarCell>(),
    List: child<UIList>(),
    BtnGo: child<UIButton>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Attached once per row. OnClickGo looks the player up at the click, so the handler serves
    // whichever player the row was last given.
    this.viewNode.BtnGo.onClick(this.OnClickGo, this);
  }

  override SetData(role: PB_SCTerritoryNeighbourRole): void {
    super.SetData(role);
    const { Name, Head, List } = this.viewNode;
    UH.SetText(Name, DataHelper.BytesToString(role.roleInfo?.name));
    Head.SetData(headWithLevel(role.roleInfo));
    // Slots without an item carry no positive seq and get no cell: [0, 12, 0, 7] becomes [12, 7].
    List.SetData(role.itemSeq.filter((seq) => seq > 0));
  }

  private OnClickGo(): void {
    const { roleInfo } = this.GetData();
    // Closing this window sends no request of its own, so unlike in the log the question may go
    // out before the close. Without roleInfo the window just closes.
    if (roleInfo) TerritoryCtrl.Inst().SendTerritoryInfo(roleInfo.roleId);
    ViewManager.Inst().CloseView('TerritorySnatch');
  }
}

class TerritorySnatchItem2 extends BaseItem<Section> {
  override viewNode = {
    Icon: child<UILoader>(),
    Desc: child<UIText>(),
    List: child<UIList>(),
    NoneLabel: child<UIText>(),
  };

  override SetData({ index, roles }: Section): void {
    const { Icon, Desc, List, NoneLabel } = this.viewNode;
    const { NameList, NameList2 } = Language.Territory;
    // The section grows with its players but never falls below the least height. Two players need
    // 70 + 2 * 156 = 382 and get 530, three need 538 and get that.
    this.setSize(this.width, Math.max(heights.least, heights.title + heights.role * roles.length));
    UH.SpriteName(Icon, 'TerritorySnatch', sectionIcons[index]!);
    UH.SetText(Desc, NameList[index]);
    UH.SetText(NoneLabel, NameList2[index]);
    NoneLabel.visible = roles.length === 0;
    List.SetData(roles);
  }
}

/** The players whose territories the player may raid: neighbours, and those who have raided the player's. */
@registView
export class TerritorySnatch extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritorySnatch',
    ViewName: 'TerritorySnatch',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'SnatchItem2', ExtendsClass: TerritorySnatchItem2 },
    { ResName: 'SnatchItem', ExtendsClass: TerritorySnatchItem },
    { ResName: 'SnatchRewardItem', ExtendsClass: TerritorySnatchRewardItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnFlush: child<UIButton>(),
    Timer: child<TimeMeter>(),
    List3: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnFlush, Timer } = this.viewNode;
    Board.SetData(new BoardData(this, Language.Territory.Title1));
    BtnFlush.onClick(this.OnClickFlush, this);
    // Lets the button come out of grey without news from the server, because flush compares the
    // end of the wait with the clock again.
    Timer.SetCallBack(() => this.flush());
    this.AddSmartDataCare(TerritoryData.Inst().FlushData, () => this.flush(), 'flush_snatch');
    hooks.guideAnchor(flushAnchor, BtnFlush);
    this.AskWhileOpen(() => TerritoryCtrl.Inst().SendTerritoryNeighbour());
    this.flush();
  }

  private OnClickFlush(): void {
    // The grey set by flush is also the lock: a click during the wait must not send a request.
    if (this.viewNode.BtnFlush.greyed) return;
    const data = TerritoryData.Inst();
    const before = data.neighbour_time;
    // The answer is recognised by a neighbour_time that differs from the one at the click. before
    // is therefore read now, while data.neighbour_time is read afresh at each call.
    const isDrawn = () => data.neighbour_time !== before;
    const send = () => TerritoryCtrl.Inst().SendTerritoryReq(TERRITORY_REQ.REFRESH_NEIGHBOUR);
    askOnce('territory neighbours', data.FlushData, isDrawn, send);
  }

  private flush(): void {
    const { BtnFlush, Timer, List3 } = this.viewNode;
    const { neighbour_list, enemy_list, neighbour_time } = TerritoryData.Inst();
    // Undefined means that a list has not arrived yet, so nothing is drawn. An empty list does
    // pass, and its section shows the NoneLabel.
    if (neighbour_list === undefined || enemy_list === undefined) return;
    List3.SetData([neighbour_list, enemy_list].map((roles, index): Section => ({ index, roles })));
    const { other_territory_refresh = 0 } = TerritoryData.Inst().GetOtherCfg() ?? {};
    // The setting counts minutes and the clock seconds: with a neighbour_time of 1000 and a
    // setting of 5 the wait ends at 1000 + 5 * 60 = 1300.
    const end = neighbour_time + other_territory_refresh * TimeType.TIME_MINUTE_SECOND_NUM;
    // A neighbour_time of 0 means no wait at all. At the very second of the end the button is free
    // again.
    const isWaiting = neighbour_time > 0 && end > gameClock.server;
    BtnFlush.greyed = isWaiting;
    if (isWaiting) Timer.StampTime(end, TimeFormatType.TYPE_TIME_6, Language.Territory.FlushTime, '');
    else Timer.SetTime('');
  }

  override CloseCallBack(): void {
    // The button goes away with the window, so the guide must not keep pointing at it.
    hooks.guideAnchor(flushAnchor, null);
  }
}

/*
 * Joins the sea map, the panel of own voyages and the ghost boat in one view and keeps them in
 * step with EscortData. Change notices lead to methods that pass the news on to the children
 * concerned, and buttons open the other escort views. The view also collects the rewards of
 * arrived ships by itself: begin schedules collect, and a later ship list with an arrival not yet
 * noted calls it again. What is claimed on opening, such as the parent and the guide anchors, is
 * given back on closing.
 */
import { hooks } from '#framework/hooks';
import { Timer, type TimerHandle } from '#framework/Timer';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { MainTop } from '#game/main/MainTop';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortBoat } from './EscortBoat';
import { EscortBoatFrame, EscortBoatName } from './EscortBoatFrame';
import { BoatTimeItem, EscortBoatInfo } from './EscortBoatInfo';
import { EscortBoatMap, EscortMapItem } from './EscortBoatMap';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { EscortGhostBoatItem } from './EscortGhostBoat';
import { EscortGhostRewardCell, EscortGhostRewardItem } from './EscortGhostReward';
import { EscortMapBoatItem } from './EscortMapBoatItem';
import { EscortRankView } from './EscortRankView';
import { EscortRecording } from './EscortRecording';
import { EscortReward } from './EscortReward';
import { GhostTimer } from './GhostTimer';
import { InterceptRecording } from './InterceptRecording';

/**
 * The names under which the guide finds the two buttons; InitData sets them and CloseCallBack
 * releases them.
 */
const anchors = { boat: 'EscortBoatBtn', intercept: 'EscortBtnIntercept' };

/** The sea with everybody's ships, the own voyages, and in the evening the ghost boat. */
@registView
export class EscortView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Escort,EscortMap',
    ViewName: 'EscortView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.None,
  };
  /**
   * Binds component names to their classes. The list also covers parts nested deeper than
   * viewNode, such as the cells inside the ghost reward list.
   */
  protected override extendsCfg = [
    { ResName: 'BoatInfo', ExtendsClass: EscortBoatInfo },
    { ResName: 'BoatTimeItem', ExtendsClass: BoatTimeItem },
    { ResName: 'BoatMap', ExtendsClass: EscortBoatMap },
    { ResName: 'BoatFrame', ExtendsClass: EscortBoatFrame },
    { ResName: 'BoatItem', ExtendsClass: EscortMapBoatItem },
    { ResName: 'BoatName', ExtendsClass: EscortBoatName },
    { ResName: 'MapItem', ExtendsClass: EscortMapItem },
    { ResName: 'GhostBoatItem', ExtendsClass: EscortGhostBoatItem },
    { ResName: 'GhostRewardItem', ExtendsClass: EscortGhostRewardItem },
    { ResName: 'GhostRewardCell', ExtendsClass: EscortGhostRewardCell },
    { ResName: 'GhostTimer', ExtendsClass: GhostTimer },
  ];
  protected override viewNode = {
    BtnClose: child<UIButton>(),
    BtnRecording: child<UIButton>(),
    BtnIntercept: child<UIButton>(),
    BtnEscort: child<UIButton>(),
    BtnReward: child<UIButton>(),
    BtnRank: child<UIButton>(),
    EscortBoatInfo: child<EscortBoatInfo>(),
    BoatMap: child<EscortBoatMap>(),
    RedPoint: child<RedPoint>(),
    RedPoint2: child<RedPoint>(),
    GhostRewardItem: child<EscortGhostRewardItem>(),
    GhostBoatItem: child<EscortGhostBoatItem>(),
  };
  /**
   * The handle of a scheduled collect. It is undefined once collect has run, which
   * OnShipListChange takes to mean that none is pending.
   */
  private askLater: TimerHandle | undefined;
  /** Own ships that have been asked for since the visit or the connection began: the server may list them for longer. */
  private readonly collected = new Set<number>();

  override InitData(): void {
    const nodes = this.viewNode;
    const views = ViewManager.Inst();
    const { FlushData } = EscortData.Inst();
    this.AddSmartDataCare(FlushData, () => this.OnRoleInfoChange(), 'flush_role_info');
    this.AddSmartDataCare(FlushData, () => this.OnShipListChange(), 'flush_ship_list');
    this.AddSmartDataCare(FlushData, () => this.FlushGhostView(), 'flush_ghost');
    this.AddSmartDataCare(FlushData, () => this.FlushGhostRewardIndex(), 'flush_ghost_reward_index');
    // This notice shows or hides the ghost parts as a whole, while the two before it only refresh
    // their contents.
    this.AddSmartDataCare(FlushData, () => this.FlushGhostShow(), 'is_ghost_open');
    this.AskWhileOpen(() => this.begin());
    nodes.BtnClose.onClick(this.closeView, this);
    nodes.BtnRecording.onClick(() => {
      views.OpenView(EscortRecording);
      // Opening the reports counts as reading them, so the flag behind the second red dot is
      // lowered.
      EscortData.Inst().setNewReport(false);
    });
    nodes.BtnIntercept.onClick(() => views.OpenView(InterceptRecording));
    nodes.BtnEscort.onClick(() => views.OpenView(EscortBoat));
    nodes.BtnReward.onClick(() => views.OpenView(EscortReward));
    nodes.BtnRank.onClick(() => views.OpenView(EscortRankView));
    hooks.guideAnchor(anchors.boat, nodes.BtnEscort);
    hooks.guideAnchor(anchors.intercept, nodes.BtnIntercept);
  }

  /**
   * The map is initialised before the first ship list is passed to it. What EscortData already
   * holds is drawn through the same methods that later notices call.
   */
  override InitUI(): void {
    this.viewNode.BoatMap.InitUI();
    this.OnRoleInfoChange();
    this.OnShipListChange();
    this.FlushGhostShow();
  }

  override OpenCallBack(): void {
    // Pairs with returnParent in CloseCallBack; both must name the same MainTop.
    ViewManager.Inst().registParent(MainTop, this.view!);
  }

  /** What was asked without a connection, or just before its end, was never heard. */
  private begin(): void {
    // Forgets which arrivals have been asked for, so that the next collect covers them again.
    this.collected.clear();
    // Drops a collect that is still pending, so that two starts in quick succession lead to one
    // collect and not two.
    Timer.Inst().CancelTimer(this.askLater);
    this.askLater = Timer.Inst().AddRunFrameTimer(() => this.collect(), 3, 1, false);
  }

  private collect(): void {
    this.askLater = undefined;
    // The keys are noted before the requests go out. An answer that still lists the same ships
    // would otherwise count as news and set off the next pair of requests, and so on without end.
    for (const { shipKey } of EscortData.Inst().arrivedShips) this.collected.add(shipKey);
    // The request names no ship, so one is sent however many have arrived. The ship list is asked
    // for after it, so that the list can reflect the collected rewards.
    EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.RETCH_REWARD);
    EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.SHIP_LIST_INFO_REQ);
  }

  private OnRoleInfoChange(): void {
    this.viewNode.EscortBoatInfo.OnRoleInfoChange();
    this.flushDots();
  }

  private OnShipListChange(): void {
    this.viewNode.BoatMap.OnShipListChange();
    this.viewNode.EscortBoatInfo.OnShipListChange();
    this.flushDots();
    // With ships 4 and 7 arrived and only 4 noted, 7 is new and collect runs. The next list with 4
    // and 7 finds both noted and sends nothing. While a collect is pending, none is started here,
    // since that one will read the arrivals itself.
    const isNew = EscortData.Inst().arrivedShips.some(({ shipKey }) => !this.collected.has(shipKey));
    if (isNew && this.askLater === undefined) this.collect();
  }

  /**
   * Called after role info and ship list changes alike, so both dots are redrawn whichever of the
   * two has come.
   */
  private flushDots(): void {
    const data = EscortData.Inst();
    this.viewNode.RedPoint.SetNum(data.GetEscortRedPoint());
    this.viewNode.RedPoint2.SetNum(data.new_report);
  }

  private FlushGhostShow(): void {
    const { GhostBoatItem, GhostRewardItem } = this.viewNode;
    const { is_ghost_open } = EscortData.Inst().FlushData;
    GhostBoatItem.visible = is_ghost_open;
    GhostRewardItem.visible = is_ghost_open;
    if (!is_ghost_open) return;
    // List updates are skipped while the ghost is away, so the rows are caught up here. They are
    // filled before the list is scrolled to its reward index.
    this.FlushGhostView();
    this.FlushGhostRewardIndex();
    GhostBoatItem.FlushTime();
  }

  private FlushGhostView(): void {
    // With the ghost away the rows stay as they are; FlushGhostShow fills them when it opens.
    if (EscortData.Inst().FlushData.is_ghost_open) this.viewNode.GhostRewardItem.FlushList();
  }

  private FlushGhostRewardIndex(): void {
    this.viewNode.GhostRewardItem.FlushScrPoY();
    this.viewNode.GhostBoatItem.SetRed();
  }

  override CloseCallBack(): void {
    // A collect that is still waiting must not send requests for a view that has closed.
    Timer.Inst().CancelTimer(this.askLater);
    ViewManager.Inst().returnParent(MainTop);
    GuideCtrl.Inst().ForceStop();
    // Runs over the whole table, so a name added to anchors is released here without further
    // change.
    for (const anchor of Object.values(anchors)) hooks.guideAnchor(anchor, null);
    ChannelAgent.Inst().OnMessage(GameToChannel.view_c_Escort);
  }
}

/*
 * Fills a list with the activity entries of one enter type and fills it anew when something may
 * have changed which are open. `InitData` sets the type, then subscribes to the role, the activity
 * status and the network switch, and each of them leads to `FlushList`. It adds its handles
 * without clearing earlier ones, so it is meant to run once per item.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** A list of activity entries on the hub. It shows those that are open now. */
export class MainActItem extends BaseItem {
  override viewNode = { List: child<UIList>() };
  private readonly handleCollector = HandleCollector.Create();
  private enterType = ACTIVITY_ENTER_TYPE.RAND;

  InitData(enterType: ACTIVITY_ENTER_TYPE): void {
    this.enterType = enterType;
    const flush = () => this.FlushList();
    const { ResultData } = RoleData.Inst();
    const status = ActivityData.Inst().ResuleData;
    this.handleCollector.Add(SMDHandle.Create(ResultData, flush, 'roleinfo', 'roleLevel'));
    this.handleCollector.Add(SMDHandle.Create(status, flush, 'is_activity_status_change'));
    EventCtrl.Inst().on(CommonEvent.NET_SWITCH, this.FlushList, this);
    this.FlushList();
  }

  /** The top bar lists the newest entries first. */
  FlushList(): void {
    // The factor turns the ascending order round: entries with `seq` 3, 1, 2 come out as 3, 2, 1
    // for RAND and as 1, 2, 3 for other types.
    const direction = this.enterType === ACTIVITY_ENTER_TYPE.RAND ? -1 : 1;
    const entries = ActivityRandData.Inst().GetActBtnList(this.enterType);
    this.viewNode.List.SetData(entries.sort((a, b) => (a.seq - b.seq) * direction));
  }

  override onDestroy(): void {
    super.onDestroy();
    // The event is not held by the collector, so it is taken off by hand, with the same method and
    // target as in `InitData`.
    EventCtrl.Inst().off(CommonEvent.NET_SWITCH, this.FlushList, this);
    HandleCollector.Destory(this.handleCollector);
  }
}

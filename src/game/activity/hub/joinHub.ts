import { CommonEvent } from '#framework/CommonEvent';
import { DataBase } from '#framework/DataBase';
import { EventCtrl } from '#framework/EventCtrl';
import type { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { RoleData } from '#game/role/RoleData';
import type { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityData } from '../ActivityData';
import { ActivityRandData } from '../ActivityRandData';

/** Before the server's first time answer. */
const unknownDay = -1;
/** Differs from every begin, and from that of a closed activity. */
const unknownBegin = -1;

/** What an activity tells those who list it. */
export interface HubActivity {
  type: ACTIVITY_TYPE;
  /** Whose changes may change the answers below. */
  record: object;
  /** What must hold for its entry to show, besides that the player can take part now. */
  isOpen?(): boolean;
  /** The count of its red dot; asked only while the entry shows. */
  red?(): number;
  /**
   * Asks the server for the state, where it does not come unasked: once when the activity opens to the player, when
   * a period of it or a day begins, after each login, a lost connection's too, and for the next role. Nobody else needs
   * to ask; other questions only read.
   */
  ask?(): void;
}

/** By module key, the begin of the period that an activity was last told of, and the day on which it asked. */
class JoinedPeriods extends DataBase {
  readonly begins = new Map<number, number | undefined>();
  readonly days = new Map<number, number>();

  constructor() {
    super();
    EventCtrl.Inst().on(CommonEvent.IN_PLAY, this.onLogin, this);
  }

  /** What was asked on the former connection may never have been answered, and what was open then may have ended. */
  private onLogin(): void {
    for (const [key, begin] of this.begins) if (begin !== undefined) this.begins.set(key, unknownBegin);
    ActivityData.Inst().CheckRandOpenData();
  }

  override onSwitch(): void {
    this.begins.clear();
  }
}

/**
 * Joins an activity to the hub, or the buttons, that list it: its entry shows while it is open, with a red dot. Both
 * follow its record, which is also told to have changed when the activity closes, and when a period or a day of it
 * begins by the client's clock: the server's news of a new day may come while it is still the old one here.
 */
export function joinHub(handles: HandleCollector, modKey: number, activity: HubActivity): void {
  const { type, record, isOpen = () => true, red, ask } = activity;
  const { begins, days } = JoinedPeriods.Inst();
  const today = () => TimeCtrl.Inst().CurOpenServerDay;
  let nextDay: TimerHandle | undefined;
  const awaitDay = () => {
    Timer.Inst().CancelTimer(nextDay);
    if (begins.get(modKey) === undefined) return;
    const tell = () => {
      SMDTriggerNotify(record);
      awaitDay();
    };
    nextDay = Timer.Inst().AddServerTimer(tell, ActivityData.Inst().GetNextDay(type));
  };
  const follow = () => {
    const isOpenNow = ActivityRandData.Inst().IsACtOpen(type);
    const begin = isOpenNow ? ActivityData.Inst().GetStartStampTime(type) : undefined;
    if (begin === begins.get(modKey)) return;
    begins.set(modKey, begin);
    days.set(modKey, today());
    if (begin !== undefined) ask?.();
    awaitDay();
    SMDTriggerNotify(record);
  };
  const followDay = () => {
    const asked = days.get(modKey) ?? unknownDay;
    days.set(modKey, today());
    const isNext = asked !== unknownDay && asked !== today();
    if (isNext && begins.get(modKey) !== undefined) ask?.();
  };
  ActivityRandData.Inst().Register(modKey, isOpen, record);
  if (red !== undefined) {
    const count = () => (ActivityRandData.Inst().IsShown(modKey) ? red() : 0);
    handles.Add(RemindRegister.Create(modKey, record, count));
  }
  handles.Add(SMDHandle.Create(ActivityData.Inst().ResuleData, follow, 'is_activity_status_change'));
  handles.Add(SMDHandle.Create(RoleData.Inst().ResultData, follow, 'roleLevel'));
  if (ask !== undefined) handles.Add(SMDHandle.Create(TimeCtrl.Inst().TimeInfo, followDay, 'openDays'));
}

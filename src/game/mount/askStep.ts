/*
 * Sends a level or grade request for one mount and reports through `done`, judging success by
 * MountData.
 */
import { askOnce } from '#ui/popups/askOnce';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountCtrl } from './MountCtrl';
import { MountData } from './MountData';
import type { MountDetail } from './mountList';

/** Asks for a mount's next level or grade; `done` hears whether it came. */
export function askStep(
  type: MOUNR_REQ_TYPE.LEVEL_UP | MOUNR_REQ_TYPE.GRADE_UP,
  { id, level, grade }: MountDetail,
  done: (hasRisen: boolean) => void,
): void {
  const data = MountData.Inst();
  // Compares with the values held when the step was asked for: from level 4, a stored 5 counts as
  // risen.
  const hasRisen = () => {
    const now = data.GetMountNetInfo(id);
    if (now === undefined) return false;
    return type === MOUNR_REQ_TYPE.LEVEL_UP ? now.level > level : now.grade > grade;
  };
  const send = () => MountCtrl.Inst().SendCSMountReq(type, id);
  askOnce(`mount ${id} ${type}`, data.flush_info, hasRisen, send, done);
}

import { UpLevelShowView } from '#game/dialogs/UpLevelShowView';
import { askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { ShenQiCtrl } from './ShenQiCtrl';
import { ShenQiData } from './ShenQiData';

/** Asks for an artifact's next level, and celebrates it once it is there. Tells whether the server was asked. */
export function raiseArtifact(id: number, useChips: boolean): boolean {
  const data = ShenQiData.Inst();
  const { level } = data.GetShenQiInfoById(id);
  const hasRisen = () => data.GetShenQiInfoById(id).level > level;
  const celebrate = (isTrue: boolean) => {
    if (!isTrue) return;
    ViewManager.Inst().OpenView(UpLevelShowView, { level_before: level, level_after: level + 1 });
  };
  const send = () => ShenQiCtrl.Inst().SendShenQiReqLevelUp(id, useChips);
  return askOnce(`artifact ${id}`, data.ResultData, hasRisen, send, celebrate);
}

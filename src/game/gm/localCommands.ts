import { ChatFilter } from '#config/filter/ChatFilter';
import { Debugger } from '#framework/Debugger';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { ViewManager } from '#ui/ViewManager';

const nothing = () => {};

/** The debug commands that the client carries out itself; battles put their own action in place of "Battle". */
export const localCommands = new Map<string, (text: string) => void>([
  ['Battle', nothing],
  ['copyBattle', nothing],
  ['Guide', (id) => GuideCtrl.Inst().Start(Number(id))],
  ['StopGuide', () => GuideCtrl.Inst().ForceStop()],
  ['Name', (name) => RoleCtrl.Inst().SendOutUserInfo(name, '')],
  ['OpenViewByKey', (modKey) => ViewManager.Inst().OpenViewByKey(modKey)],
  ['chatFilter', checkWords],
]);

function checkWords(text: string): void {
  const filter = ChatFilter.Inst();
  const result = {
    检测文本: text,
    是否有敏感词: filter.IsIllegal(text),
    过滤后文本: filter.ChatFilter(text),
  };
  Debugger.LogError(Debugger.ObjectToString(result));
}

import { ChatFilter } from '#config/filter/ChatFilter';
import { Debugger } from '#framework/Debugger';
import { ViewManager } from '#ui/ViewManager';

const later = () => {};

/** The debug commands that the client carries out itself. Each feature puts the action of its own in place. */
export const localCommands = new Map<string, (text: string) => void>([
  ['Battle', later],
  ['Guide', later],
  ['StopGuide', later],
  ['Name', later],
  ['copyBattle', later],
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

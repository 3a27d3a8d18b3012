import { expect, test, vi } from 'vitest';
import { Debugger } from '#framework/Debugger';
import { bytesOfText } from '#framework/helpers/byteText';
import { NetManager } from '#framework/net/NetManager';
import { TopLayerView } from '#game/dialogs/TopLayerView';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { PB_CSGMCommand } from '#proto';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import type { GMItem } from './GMItem';

const panel = () => part<UIComponent>(TopLayerView, 'GMCmd');

test('testers send prepared commands once every field is filled; players see nothing of it', () => {
  loadWidgets();
  openWindow(TopLayerView);
  expect(panel().getChild('Btn')!.visible).toBe(false);
  ViewManager.Inst().CloseView(TopLayerView);

  vi.spyOn(Debugger, 'isDebug', 'get').mockReturnValue(true);
  vi.spyOn(console, 'log').mockReturnValue();
  const sent = vi.spyOn(NetManager.prototype, 'SendProtoBuf').mockReturnValue();
  openWindow(TopLayerView);
  const row = panel().getChild<UIList>('List')!.getChildAt<GMItem>(0)!;
  row.viewNode.btn.fireClick();
  const message = { type: bytesOfText('additem'), command: bytesOfText('40000 100') };
  expect(sent).toHaveBeenCalledExactlyOnceWith(PB_CSGMCommand.create(message));
  row.viewNode.item[1]!.viewNode.param.text = '';
  row.viewNode.btn.fireClick();
  expect(sent).toHaveBeenCalledTimes(1);
});

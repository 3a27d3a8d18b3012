import { CommonGetView2 } from '#game/dialogs/CommonGetView2';
import { ViewManager } from '#ui/ViewManager';
import { FashionData } from './FashionData';

/** Shows a new costume on the role; a showcase that is open already turns to it by itself. */
export function showCostume(itemId: number, done?: () => void): void {
  const data = FashionData.Inst();
  data.SetFashionShowData(itemId, done);
  const views = ViewManager.Inst();
  if (!views.IsOpen(CommonGetView2)) views.OpenView(CommonGetView2, data.GetFashionShowData());
}

/*
 * Presents one gain in a window: its name in the quality colour, a line for each attribute, and a
 * picture that depends on the type. showGain, which CommonGetView2 uses too, covers creatures,
 * mounts and the halo icon, while effects are played by InitData itself. A close timer started at
 * the beginning shuts the window.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { CommonGet } from '#config/texts/shared';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { QualityColor } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import { effectPlayer } from '#game/widgets/EffectPlayer';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { type CommGetData, CommGetType } from './CommGetData';
import { startCloseTimer } from './closeTimer';

/** Creatures are drawn for the battlefield; here they stand alone. */
export const modelScale = 1.7;

/** Shows the creature or the icon of a showcase; other kinds show nothing here. */
export function showGain({ type, res_id, sc }: CommGetData, model: UIModelShow, icon: UILoader): void {
  // The default res_id of 0 stops here and leaves model and icon untouched.
  if (!res_id) return;
  if (type === CommGetType.FazhenIcon) UH.SetIcon(icon, res_id, ICON_TYPE.FaZhen);
  // Past this line only creatures and mounts are left, so a single test is enough to choose the
  // path.
  if (type !== CommGetType.Npc && type !== CommGetType.Ride) return;
  model.setPath(type === CommGetType.Npc ? ResPath.Npc(res_id) : ResPath.Ride(res_id));
  // An sc of 0 counts as 1, so the model does not shrink to nothing. An sc of 2 gives 1.7 * 2 =
  // 3.4.
  model.setScale(modelScale * (sc || 1));
}

/** Presents a new creature, mount, effect or halo with all its attributes. */
@registView
export class CommonGetView extends BaseView<CommGetData> {
  protected override viewRegcfg = {
    UIPackName: 'CommonAccount',
    ViewName: 'CommonGetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    TxtName: child<UIText>(),
    TxtAttr: child<UIText>(),
    TxtTimer: child<TimeMeter>(),
    Model: child<UIModelShow>(),
    Icon: child<UILoader>(),
  };

  override InitData(data: CommGetData): void {
    const { TxtName, TxtAttr, TxtTimer, Model, Icon } = this.viewNode;
    startCloseTimer(TxtTimer, () => this.closeView());
    UH.SetText(TxtName, data.name, QualityColor[data.color]);
    // A type without an entry in AttrListName or Split adds empty text, so the word "undefined"
    // does not reach the player.
    const lines = data.attr.map(({ type, add }) =>
      Format(
        CommonGet.AttrShow,
        (AttrListName[type] ?? '') + (CommonGet.Split[type] ?? ''),
        AttrHelper.Percent(type, add),
      ),
    );
    UH.SetText(TxtAttr, lines.join('\n'));
    showGain(data, Model, Icon);
    // showGain passes over effects, so they are handled here. The id may be held as a string and
    // is turned into a number first; without an effect player nothing is played.
    if (data.type === CommGetType.Effect)
      effectPlayer(this.view!, 'EffectShow')?.PlayEff(Number(data.res_id));
  }
}

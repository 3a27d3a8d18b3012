/*
 * Shows a gain with its name, its model or icon and up to three attributes. InitData draws the
 * data it was opened with and subscribes to the box results, where each flush_shizhuang change
 * sends the costume from FashionData through the same FlushView. That method closes the window
 * when it gets no data. What was drawn last is kept in _data for the callback on closing.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { BoxData } from '#game/box/BoxData';
import { FashionData } from '#game/fashion/FashionData';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { type CommGetData, CommGetType } from './CommGetData';
import { modelScale, showGain } from './CommonGetView';
import { startCloseTimer } from './closeTimer';
import { paintName } from './paintName';

/**
 * Has to match the numbered Type, Value and Di nodes, since showAttrs builds their names from it.
 */
const lineCount = 3;
const playerModel = 10001;

/** Presents a mount's new grade or a new costume; a further costume takes the place of the one on show. */
@registView
export class CommonGetView2 extends BaseView<CommGetData | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'CommonGet2',
    ViewName: 'CommonGetView2',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Name: child<UIText>(),
    CloseTimer: child<TimeMeter>(),
    Model: child<UIModelShow>(),
    Icon: child<UILoader>(),
    Type1: child<UIText>(),
    Type2: child<UIText>(),
    Type3: child<UIText>(),
    Value1: child<UIText>(),
    Value2: child<UIText>(),
    Value3: child<UIText>(),
    Di1: child<UIObject>(),
    Di2: child<UIObject>(),
    Di3: child<UIObject>(),
    noaml_text: child<UIObject>(),
    wake_text: child<UIObject>(),
  };
  private _data: CommGetData | undefined;

  override InitData(data?: CommGetData): void {
    const record = BoxData.Inst().GetboxResultData();
    const showNewest = () => this.FlushView(FashionData.Inst().GetFashionShowData());
    this.AddSmartDataCare(record, showNewest, 'flush_shizhuang');
    this.FlushView(data);
  }

  private FlushView(data: CommGetData | undefined): void {
    // Reached when the window is opened without data, and whenever FashionData has no costume to
    // hand over after a change.
    if (data === undefined) {
      this.closeView();
      return;
    }
    const { Name, CloseTimer, Model, Icon, noaml_text, wake_text } = this.viewNode;
    // A further costume overwrites the one before it, so closing runs the callback of the last one
    // drawn.
    this._data = data;
    // For a costume res_id only has to be set; the look comes from item_id, worn on the fixed
    // player model. A costume without a res_id goes on to showGain, which draws nothing for it.
    if (data.type === CommGetType.Fashion && data.res_id) {
      Model.setPath(ResPath.ActorRole(playerModel), FashionData.Inst().WornWith(data.item_id));
      Model.setScale(modelScale);
    } else {
      showGain(data, Model, Icon);
    }
    startCloseTimer(CloseTimer, () => this.closeView());
    paintName(Name, data.color);
    UH.SetText(Name, data.name);
    noaml_text.visible = data.is_nomal;
    wake_text.visible = !data.is_nomal;
    this.showAttrs(data);
  }

  private showAttrs({ attr }: CommGetData): void {
    for (let line = 1; line <= lineCount; line++) {
      const entry = attr[line - 1];
      UH.SetText(this.KeyVN(`Type${line}`), entry && `${AttrListName[entry.type]}：`);
      UH.SetText(this.KeyVN(`Value${line}`), entry && `+${AttrHelper.Percent(entry.type, entry.add)}`);
      this.KeyVN(`Di${line}`).visible = entry !== undefined;
    }
  }

  override CloseCallBack(): void {
    // If nothing has been drawn, the parameters the window was opened with are used; with neither,
    // no callback runs.
    const data = this._data ?? this.ViewParams;
    data?.call_back?.();
  }
}

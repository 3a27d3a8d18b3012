/*
 * Shows the two sides of a realm rise: the name of the realm left behind, the name of the one
 * reached, and a list that sets each attribute's old value beside its new one. All of it is worked
 * out once in InitData from the level that RealmData holds at that moment, so the new level has to
 * be stored there before the view opens. The rows go through the list to RealmAttrCell, and a
 * timer closes the view.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { startCloseTimer } from '#game/dialogs/closeTimer';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RealmData } from './RealmData';

interface RealmAttr {
  type: number;
  before: number;
  after: number;
}

class RealmAttrCell extends BaseItem<RealmAttr> {
  override viewNode = { Name: child<UIText>(), val1: child<UIText>(), val2: child<UIText>() };

  override SetData({ type, before, after }: RealmAttr): void {
    const { Name, val1, val2 } = this.viewNode;
    UH.SetText(Name, AttrListName[type]);
    UH.SetText(val1, AttrHelper.Percent(type, before));
    UH.SetText(val2, AttrHelper.Percent(type, after));
  }
}

/** Celebrates a new realm and what it adds. */
@registView
export class RealmUpLevelView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RealmUpLevel',
    ViewName: 'RealmUpLevelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'RealmAttrCell', ExtendsClass: RealmAttrCell }];
  protected override viewNode = {
    Name1: child<UIText>(),
    Name2: child<UIText>(),
    ShowList: child<UIList>(),
    TxtTimer: child<TimeMeter>(),
  };

  override InitData(): void {
    const { Name1, Name2, ShowList, TxtTimer } = this.viewNode;
    const data = RealmData.Inst();
    const level = data.InfoRealmLevel;
    // The level is already the new one here: after a rise from 1 to 2, the left side is read at 1.
    const before = data.GetRealmAttrs(level - 1);
    UH.SetText(Name1, data.GetRealmCfg(level - 1)?.name);
    UH.SetText(Name2, data.GetRealmCfg(level)?.name);
    ShowList.SetData(
      data.GetRealmAttrs(level).map(({ type, add }, index): RealmAttr => {
        // Old and new values are paired by position, not by type, so both levels must list their
        // attributes in the same order. An attribute that the old level lacks starts from 0: one
        // that arrives with 50 is shown as 0 and 50.
        return { type, before: before[index]?.add ?? 0, after: add };
      }),
    );
    startCloseTimer(TxtTimer, () => this.closeView());
  }
}

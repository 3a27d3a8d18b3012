/*
 * Shows two doors, one to each arena ranking, and closes itself once a door is taken. `doors`
 * builds the entries when the view fills itself, `InitData` hands entry n to button n and wires
 * its click, and the cell draws pictures, title and ticket count from its entry. Whether a door is
 * open is not part of the entry: `followEntry` reports it by callback, and the cell then turns
 * grey or shows its tickets.
 */
import { Language } from '#config/Language';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { followEntry } from '#game/unlocks/followEntry';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView, type ViewRef } from '#ui/ViewRegistry';
import { ArenaData } from './ArenaData';
import { ArenaRankView } from './ArenaRankView';
import { PeakArenaData } from './PeakArenaData';
import { PeakArenaRankView } from './PeakArenaRankView';

const packageName = 'ArenaExtra';
const peakAnchor = 'PeakArenaRankView';

interface Door {
  Title?: string;
  OpenView: ViewRef;
  IconPic: string;
  /** The pictures behind the door and behind its tickets. */
  background: string;
  badge: string;
  mod_key: number;
  timesItem: number;
  /** The tutorial's name for the door. */
  anchor?: string;
}

/**
 * Built on each call, so the titles and ticket ids are read when the view fills itself and not
 * while the modules load. The order counts: entry 0 goes to `Btn1`, entry 1 to `Btn2`.
 */
const doors = (): Door[] => [
  {
    Title: Language.PeakArena.EnterName[0],
    OpenView: ArenaRankView,
    IconPic: 'JingJiChang',
    background: 'HongDi',
    badge: 'ShuZiDiHong',
    mod_key: Mod.Arena.View,
    timesItem: ArenaData.Inst().GetChallengeCostId(),
  },
  {
    Title: Language.PeakArena.EnterName[1],
    OpenView: PeakArenaRankView,
    IconPic: 'DianFengJingJiChang',
    background: 'HuangDi',
    badge: 'ShuZiDiHuang',
    mod_key: Mod.PeakArena.Main,
    timesItem: PeakArenaData.Inst().GetTicketId(),
    anchor: peakAnchor,
  },
];

class ArenaEnterCell extends BaseItemGB<Door> {
  override viewNode = {
    BgSp: child<UILoader>(),
    Icon: child<UILoader>(),
    Name: child<UIText>(),
    RedPoint: child<RedPoint>(),
    TimeShow: child<UIObject>(),
    TimeIcon: child<UILoader>(),
    TimeStr: child<UIText>(),
  };
  private readonly handles = HandleCollector.Create();

  override SetData(door: Door): void {
    super.SetData(door);
    const { BgSp, Icon, Name, RedPoint, TimeShow, TimeIcon, TimeStr } = this.viewNode;
    const { mod_key, anchor } = door;
    // Read once and captured by the callback below, which therefore works with the count as it was
    // at the last `SetData`.
    const tickets = Item.GetNum(door.timesItem);
    UH.SpriteName(BgSp, packageName, door.background);
    UH.SpriteName(TimeIcon, packageName, door.badge);
    UH.SpriteName(Icon, packageName, door.IconPic);
    UH.SetText(Name, door.Title);
    UH.SetText(TimeStr, tickets);
    followEntry(this.handles, mod_key, RedPoint, (isOpen) => {
      this.greyed = !isOpen;
      // With 3 tickets an open door shows its badge; with 0 tickets, or closed, it hides it.
      TimeShow.visible = isOpen && tickets > 0;
    });
    if (anchor !== undefined) hooks.guideAnchor(anchor, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handles);
    // Giving back null keeps the hooks from pointing at a destroyed cell. A cell destroyed before
    // its first `SetData` has no `_data`, hence the `?.`.
    if (this._data?.anchor !== undefined) hooks.guideAnchor(this._data.anchor, null);
  }
}

/** The way to both arenas. */
@registView
export class ArenaEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: packageName,
    ViewName: 'ArenaEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ArenaEnterCell', ExtendsClass: ArenaEnterCell }];
  protected override viewNode = { Btn1: child<ArenaEnterCell>(), Btn2: child<ArenaEnterCell>() };

  override InitData(): void {
    const { Btn1, Btn2 } = this.viewNode;
    for (const [index, door] of doors().entries()) {
      // Doors and buttons pair up by position, so a third door needs a third button here: past the
      // end the `!` would only hide an undefined.
      const button = [Btn1, Btn2][index]!;
      button.SetData(door);
      button.onClick(() => {
        ViewManager.Inst().OpenView(door.OpenView);
        this.closeView();
      });
    }
  }
}

/*
 * Shows a sliding menu of the systems that are unlocked and opens the one that is tapped. InitData
 * filters the entries, fills the list and starts the slides. Dismissing the menu slides the cells
 * out and closes the window by a timer, whereas a tap on an entry closes it at once and moves on.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Timer, type TimerHandle } from '#framework/Timer';
import { openFeature } from '#game/unlocks/openFeature';
import type { RedPoint } from '#game/widgets/RedPoint';
import { environment } from '#platform/env/Environment';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { MainOtherCell, type OtherEntry, slideStep } from './MainOtherCell';

/** The systems without a button of their own on the hub. */
function otherEntries(): OtherEntry[] {
  const { shop, wheel, guild, knight_card, friend_rank, item_recycling, bag } = Language.MainOther;
  const friends = { index: 4, bg: 'LvDi', title: friend_rank, icon: 'HaoYou', mod_key: Mod.FriendsRank.Main };
  return [
    { index: 0, bg: 'HongDi', title: shop, icon: 'JiShi', mod_key: Mod.Shop.View },
    { index: 1, bg: 'ZiDi2', title: wheel, icon: 'DuoBao', mod_key: Mod.LoopMine.View },
    { index: 2, bg: 'LvDi', title: guild, icon: 'QiShiTuan', mod_key: Mod.Guild.Main },
    { index: 3, bg: 'HongDi', title: knight_card, icon: 'QiShiZhiZheng', mod_key: Mod.KnightCard.Main },
    // Only hosts that know the player's friends draw their ranking.
    ...(environment().openData ? [friends] : []),
    { index: 5, bg: 'ZiDi2', title: item_recycling, icon: 'WuPinHuiShou', mod_key: Mod.ItemRecycling.Main },
    { index: 6, bg: 'ZiDi3', title: bag, icon: 'Bag', mod_key: Mod.Bag.View },
  ];
}

/** The menu of the top bar: its entries slide in one after another, and out again when it is dismissed. */
@registView
export class MainOtherView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MainOther',
    ViewName: 'MainOtherView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { List: child<UIList>(), RedPoint: child<RedPoint>() };
  protected override extendsCfg = [{ ResName: 'MainOtherCell', ExtendsClass: MainOtherCell }];
  private closeTimer: TimerHandle | undefined;

  override InitData(): void {
    // Entries keep their index after filtering, and the index sets the delay: if only entry 1 is
    // locked, entry 2 still starts after 0.05 * 2 = 0.1 seconds.
    const open = otherEntries().filter(({ mod_key }) => hooks.isFunctionOpen(mod_key).isOpen);
    this.viewNode.List.SetData(open, (cell: MainOtherCell) => this.onClickItem(cell));
    // The cells exist only once SetData has filled the list, so the slides cannot start earlier.
    for (const cell of this.cells) cell.OpenShow();
  }

  private get cells(): MainOtherCell[] {
    return this.viewNode.List.children as MainOtherCell[];
  }

  override InitUI(): void {
    this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(Mod.Other));
  }

  private onClickItem(cell: MainOtherCell): void {
    const { mod_key } = cell.GetData();
    // Goes straight to the base method, because this class's own closeView would first play the
    // slide and delay the close.
    super.closeView();
    openFeature(mod_key);
  }

  override closeView(): void {
    // A second dismissal during the slide is ignored; otherwise the cells would start over and a
    // second timer would be added.
    if (this.closeTimer !== undefined) return;
    for (const cell of this.cells) cell.CloseShow();
    const duration = slideStep * otherEntries().length;
    // It must be super here: this.closeView would return at the check above, and the window would
    // stay open.
    this.closeTimer = Timer.Inst().AddRunTimer(() => super.closeView(), duration, 1, false);
  }

  override CloseCallBack(): void {
    // An entry can be tapped while the cells are sliding out; the window then closes early, and
    // the waiting timer must not close it again.
    Timer.Inst().CancelTimer(this.closeTimer);
  }
}

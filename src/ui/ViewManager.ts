import { Common } from '#config/texts/shared';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { Singleton } from '#framework/Singleton';
import type { Point } from '#platform/scene/Affine';
import { commonBindings } from '#platform/ui/Bindings';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import type { BaseView } from './BaseView';
import { CommonPackages } from './CommonPackages';
import { DrawOrders } from './DrawOrders';
import { InputManager } from './InputManager';
import { ViewKey } from './ViewKey';
import { ViewLayer, ViewMask } from './ViewLayer';
import { getViewRegInfo, type ViewClass, type ViewRef, type ViewRegInfo } from './ViewRegistry';

/** Windows are laid out for at most this width. */
const maxWidth = 1125;

/** Windows that nothing but their owner closes. */
const keptViews: ReadonlySet<string> = new Set([ViewKey.Guide, ViewKey.Mask, ViewKey.TopLayer, ViewKey.Fill]);

/** Windows that lie above all others without being "the top window". */
const overlays: ReadonlySet<string> = new Set([ViewKey.TopLayer, ViewKey.Guide, ViewKey.Wait]);

/** Opens and closes every window, and knows which are open and how they lie above each other. */
export class ViewManager extends Singleton {
  /** Requested and not closed, in the order of the requests. */
  private readonly views = new Map<string, BaseView>();
  /** The keys of the windows on show, in the order in which they came. */
  private opens: string[] = [];
  private readonly orders = new DrawOrders(() => this.components());
  private readonly packages = new CommonPackages();
  /** Shared components on loan, with the places they came from. */
  private readonly loans = new Map<
    string,
    { comp: UIComponent; places: { parent: UIComponent; index: number }[] }
  >();

  // ---- start-up and screen

  /** Calls back once, when the first windows can be shown. */
  Init(callback: () => void): void {
    uiRoot.node.addComponent(InputManager);
    uiRoot.onResize(this.windowSizeChange, this);
    this.packages.loadFirstShow(callback);
  }

  LoadCommonPack(callback: () => void): void {
    this.packages.loadCommon(callback);
  }

  get commonPkgLoaded(): boolean {
    return this.packages.isCommonLoaded;
  }

  windowSizeChange(): void {
    for (const key of [...this.opens]) this.views.get(key)?.ReSetWindowSize();
  }

  GetShowScreenSize(): Point {
    return { x: Math.min(uiRoot.width, maxWidth), y: uiRoot.height };
  }

  GetLiuHaiScreenSize(): Point {
    return this.GetShowScreenSize();
  }

  // ---- opening

  /** Nothing when the function behind the window is still locked; the player is told why. */
  OpenView(ref: ViewRef, param?: unknown, skipCheck = false): BaseView | undefined {
    const info = getViewRegInfo(ref);
    if (info === undefined) {
      console.error(`No loaded file declares the window ${typeof ref === 'string' ? ref : ref.name}`);
      return undefined;
    }
    if (!skipCheck && !this.checkOpen(info.key)) return undefined;
    const requested = this.views.get(info.key);
    if (requested?.TakeMore !== undefined) {
      requested.TakeMore(param);
      this.raise(requested);
      return requested;
    }
    if (requested?.isFilled && param !== undefined && !isSame(param, requested.ViewParams)) {
      // What it was filled with isn't asked for any more: a new one takes its place.
      this.close(info, requested);
      return this.OpenView(ref, param, true);
    }
    // A window that still loads opens with the newest parameter.
    info.param = param;
    if (requested !== undefined) {
      console.error('界面已打开', info.key);
      this.raise(requested);
      return requested;
    }
    const view = (info.isNew ? info.view : null) ?? new info.viewClass();
    info.view = view;
    view.name = info.key;
    this.views.set(info.key, view);
    view.LoadResource(info, () => this.show(view));
    hooks.viewRequested(info.key);
    return view;
  }

  private show(view: BaseView): void {
    this.opens = [...this.opens.filter((key) => key !== view.name), view.name];
    view.Open();
    this.placeMask();
  }

  /**
   * Brings a window above the others of its layer, as if it had been asked for only now; a page takes the screen again.
   */
  private raise(view: BaseView): void {
    this.views.delete(view.name);
    this.views.set(view.name, view);
    if (view.isFilled) this.lift(view);
    if (view.layer === ViewLayer.Buttom && this.IsOpened(view)) this.MainViewVisible(false, view.name);
    this.placeMask();
  }

  private lift({ view, layer }: BaseView): void {
    this.orders.remove(view!.sortingOrder);
    view!.sortingOrder = this.orders.add(layer);
  }

  /** Puts the shared mask under the highest window that wants it. */
  private placeMask(): void {
    const masked = this.opens
      .map((key) => this.views.get(key)!)
      .filter(({ mask, view }) => mask !== ViewMask.None && view !== null)
      .sort((a, b) => a.view!.sortingOrder - b.view!.sortingOrder);
    this.getMask()?.SetParentView(masked.at(-1) ?? null);
  }

  /** False when the function is still locked. An open window comes to the front with the key's tab selected. */
  OpenViewByKey(key: number | string, param?: unknown, force: boolean | number = false): boolean {
    const number = Number(key);
    if (!force && !this.checkOpen(number)) return false;
    const { key: declared, param_t } = ModManger.Inst().ParseKey(number);
    const open = ModManger.Inst().GetOpener(number);
    const view = ModManger.Inst().GetView(declared) as ViewClass | undefined;
    if (open !== undefined) open(number);
    else if (view !== undefined) this.OpenTab(view, number, param ?? param_t);
    else hooks.showText(Common.NotOpenTips);
    return true;
  }

  /** Opens the window, past its lock, or brings it to the front, with the key's tab selected. */
  OpenTab(view: ViewRef, key: number, param: unknown = { modkey: key }): void {
    const open = this.getView(view);
    if (key === Mod.Main.View && open !== undefined) this.ShowMain();
    else if (open === undefined) this.OpenView(view, param, true);
    else {
      if (open.isFilled) open.SelectTabbar(key);
      // The newest way counts for a window that is still on its way.
      else getViewRegInfo(view)!.param = param;
      this.raise(open);
    }
  }

  private checkOpen(key: number | string): boolean {
    const { isOpen, reason } = hooks.isFunctionOpen(key);
    if (!isOpen) hooks.showText(reason);
    return isOpen;
  }

  selectTabbar(ref: ViewRef, key: number): void {
    this.getView(ref)?.SelectTabbar(key);
  }

  // ---- closing

  CloseView(ref: ViewRef): void {
    const info = getViewRegInfo(ref);
    if (info === undefined) return;
    const view = this.views.get(info.key);
    // An instance closes only itself: its late answers don't concern the next window of its kind.
    if (view !== undefined && (typeof ref !== 'object' || ref === view)) this.close(info, view);
    hooks.viewClosed();
  }

  private close(info: ViewRegInfo, view: BaseView): void {
    this.opens = this.opens.filter((key) => key !== info.key);
    this.views.delete(info.key);
    // Its own end may open the window again, as the listeners may: that makes a new one.
    info.view = null;
    view.Close();
    if (info.isNew && info.view === null) info.view = view;
    else view.view?.dispose();
    EventCtrl.Inst().emit(CommonEvent.VIEW_CLOSE, info.key, info.viewClass);
    this.placeMask();
  }

  /** Closes everything above the main screen. */
  ShowMain(): void {
    for (const [key, view] of [...this.views]) {
      if (this.views.get(key) !== view) continue;
      if (key === ViewKey.Main) {
        if (view.view !== null) view.view.visible = true;
      } else if (!keptViews.has(key)) {
        this.CloseView(key);
      }
    }
  }

  /**
   * Bottom pages take the main screen's place: one that opens hides it and the other pages, and closes ordinary windows.
   * What was asked for after the page, which may have taken long to load, stays above it.
   */
  MainViewVisible(show: boolean, spared = ''): void {
    for (const [key, view] of show ? [] : [...this.views]) {
      if (key === spared) break;
      const isOrdinary =
        view.layer > ViewLayer.Buttom && view.layer < ViewLayer.Notice && !keptViews.has(key);
      if (isOrdinary && this.views.get(key) === view) this.CloseView(key);
    }
    // A page that is still on its way covers nothing.
    const pages = [...this.views.values()].filter(
      (view) => view.layer === ViewLayer.Buttom && this.opens.includes(view.name),
    );
    for (const page of pages) page.view!.visible = show || page === pages.at(-1);
    const main = this.views.get(ViewKey.Main)?.view;
    if (main) main.visible = pages.length === 0;
  }

  // ---- questions

  /** Requested and not closed; it may not show yet. */
  IsOpen(ref: ViewRef): boolean {
    return this.getView(ref) !== undefined;
  }

  /** On show. */
  IsOpened(ref: ViewRef): boolean {
    return this.opens.includes(getViewRegInfo(ref)?.key ?? '');
  }

  IsViewOpened(key: string): boolean {
    return this.views.has(key);
  }

  getView<T extends BaseView = BaseView>(ref: ViewRef): T | undefined {
    return this.views.get(getViewRegInfo(ref)?.key ?? '') as T | undefined;
  }

  getViewRegInfo(ref: ViewRef): ViewRegInfo | undefined {
    return getViewRegInfo(ref);
  }

  /** Whether the window is the top one, or the given number of windows below it. */
  IsTopView(ref: ViewRef, depth = 0): boolean {
    const key = getViewRegInfo(ref)?.key;
    const stack = [...this.views.keys()].filter((open) => !overlays.has(open));
    return key !== undefined && stack[stack.length - 1 - depth] === key;
  }

  /** Whether a window with a mask lies above the object's own. */
  IsCovered(object: UIObject): boolean {
    let window = object;
    while (window.parent !== null && window.parent !== uiRoot) window = window.parent;
    return this.opens.some((key) => {
      const { mask, view } = this.views.get(key)!;
      return mask !== ViewMask.None && view!.sortingOrder > window.sortingOrder;
    });
  }

  IsMainViewActive(): boolean {
    return this.views.get(ViewKey.Main)?.view?.visible ?? false;
  }

  /** The main screen and the windows that always stay make five. */
  CurViewOnlyMain(): boolean {
    return this.views.size <= 5;
  }

  /** The shared mask window, once it is on show. */
  getMask(): BaseView | undefined {
    return this.IsOpened(ViewKey.Mask) ? this.views.get(ViewKey.Mask) : undefined;
  }

  // ---- draw order

  /** A place for a window that has loaded. Those of its layer that were asked for later stay above it. */
  AddOrder(view: BaseView): number {
    const order = this.orders.add(view.layer);
    const requests = [...this.views.values()];
    for (const later of requests.slice(requests.indexOf(view) + 1))
      if (later.isFilled && later.layer === view.layer) this.lift(later);
    return order;
  }

  RemoveOrder(order: number): void {
    this.orders.remove(order);
  }

  private components(): UIComponent[] {
    return [...this.views.values()].flatMap(({ view }) => view ?? []);
  }

  // ---- package items

  SetExtension(packageName: string, component: string, type: new () => UIComponent): void {
    commonBindings.bind(packageName, component, type);
  }

  /** Creates a package's component inside the parent. */
  GetPackageItem<T extends UIComponent>(packageName: string, component: string, parent: UIComponent): T {
    return parent.addChild(UIPackage.create(`${packageName}/${component}`)) as T;
  }

  // ---- a component that several windows share

  registComp(type: new () => UIComponent, comp: UIComponent): void {
    this.loans.set(type.name, { comp, places: [] });
  }

  /** Lends the component to another parent until `returnParent`. */
  registParent(type: new () => UIComponent, parent: UIComponent, position?: number): void {
    const loan = this.loans.get(type.name);
    if (loan === undefined) return;
    const { comp } = loan;
    if (comp.parent !== null)
      loan.places.push({ parent: comp.parent, index: comp.parent.getChildIndex(comp) });
    parent.addChildAt(comp, position || parent.numChildren);
  }

  returnParent(type: new () => UIComponent): void {
    const loan = this.loans.get(type.name);
    const place = loan?.places.pop();
    if (loan === undefined || place === undefined || place.parent.isDisposed) return;
    place.parent.addChildAt(loan.comp, place.index || place.parent.numChildren);
  }
}

/** Whether two parameters ask a window for the same. Functions do only when they are one: what they hold can't be seen. */
function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || one === null || other === null) return false;
  const keys = Reflect.ownKeys(one);
  return (
    keys.length === Reflect.ownKeys(other).length &&
    keys.every((key) => isSame(Reflect.get(one, key), Reflect.get(other, key)))
  );
}

import { Language } from '#config/Language';
import { Tip } from '#config/texts/shared';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { ConstValue } from '#framework/helpers/ConstValue';
import { hooks } from '#framework/hooks';
import { guard } from '#platform/events';
import { InputBlocker } from '#platform/input/InputBlocker';
import { prepareDrawing } from '#platform/scene/prepareDrawing';
import { Bindings, type ComponentClass, commonBindings } from '#platform/ui/Bindings';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { loadAll } from './CommonPackages';
import { boundNodes, type NodeMap, RegNodeIofo, resetNodes } from './nodes';
import { PackageHold } from './PackageHold';
import { QuoteCtrl } from './QuoteCtrl';
import { ViewLayer, ViewMask } from './ViewLayer';
import { ViewManager } from './ViewManager';
import { ViewPart } from './ViewPart';
import type { ViewRegInfo } from './ViewRegistry';

/** What a window needs and where it stands. */
export interface ViewRegCfg {
  /** The packages the window needs, separated by ","; the first holds its component. */
  UIPackName: string;
  ViewName: string;
  LayerType?: ViewLayer;
  ViewMask?: ViewMask;
  /** The game can't go on without the window: its packages are asked for until they are there. */
  isVital?: boolean;
  /** Packages that another open window has loaded. */
  RelyOnPack?: string[];
}

/** A class for every occurrence of a component inside the window. */
export interface ExtendCfg {
  /** The window's first package when absent. */
  PkgName?: string;
  ResName: string;
  ExtendsClass: ComponentClass;
}

/** What a window asks of its frame, the child "board". */
export interface ViewFrame extends UIComponent {
  SetParentView(view: BaseView): void;
  WindowSizeChange(): void;
  SetData(): void;
  cleanTabComponent?(): void;
  SelectTabbar?(key: number): void;
}

/** The classes that each window class gives to components, made at its first open. */
const windowBindings = new Map<string, Bindings>();

/**
 * The base of every window. A window class declares what it needs; the view manager drives it through
 * loading, building, initialising and waiting until it shows, and closes it in any state.
 */
export abstract class BaseView<Param = unknown> extends ViewPart {
  /** The window key. */
  name = '';
  protected viewNode: NodeMap | undefined;
  protected viewRegcfg!: ViewRegCfg;
  /** The frame's texts, tabs and currencies; a window with it has a child "board". */
  protected boardCfg: unknown;
  protected extendsCfg: ExtendCfg[] | undefined;

  view: UIComponent | null = null;
  viewBoard: ViewFrame | null = null;
  private viewParams: Param | undefined;
  private readonly packages = new PackageHold();
  private isReused = false;
  /** Set while an open is under way; a close in the meantime empties it. */
  private opening: { info: ViewRegInfo; onReady: () => void } | null = null;
  /** It has taken its parameter and was not closed since. */
  isFilled = false;

  // ---- what window classes override

  /** Once per newly built component. */
  InitListener(): void {}
  InitData(_param: Param): void {}
  InitUI(): void {}
  /** Add wait handles for what must be ready before the window shows. */
  DoOpenWaitHandle(): void {}
  OpenCallBack(): void {}
  /**
   * Takes what a further open brings while the window is open or on its way. Without it another parameter closes the
   * window and opens it anew.
   */
  TakeMore?(param: Param): void;
  /** Also when the window is closed before it was built; `LoadFailed` comes first where it can't be. */
  CloseCallBack(): void {}
  LoadFailed(): void {}
  WindowSizeChange(): void {}
  /** The shared mask lies beneath this window from now on, or beneath none. */
  SetParentView(_view: BaseView | null): void {}

  // ---- access

  get ViewRegCfg(): ViewRegCfg {
    return this.viewRegcfg;
  }
  get BoardCfg(): unknown {
    return this.boardCfg;
  }
  /** The parameter of this open, also for a window that closes before it was filled. */
  get ViewParams(): Param | undefined {
    return this.viewParams;
  }
  get mask(): ViewMask {
    return this.viewRegcfg.ViewMask ?? ViewMask.None;
  }
  get layer(): ViewLayer {
    return this.viewRegcfg.LayerType ?? ViewLayer.Normal;
  }

  /** A child of the node map by a name made at run time. */
  KeyVN<T extends UIObject>(name: string): T {
    return (this.viewNode as Record<string, T>)[name]!;
  }

  // ---- for window code

  closeView(): void {
    ViewManager.Inst().CloseView(this);
  }

  /** There is nothing to show: who was just opening the window hears so. */
  protected closeEmpty(): void {
    if (this.opening !== null) hooks.showText(Language.Territory.ActNoOpen);
    this.closeView();
  }

  addChild<T extends UIObject>(child: T): T {
    return this.view!.addChild(child);
  }

  addChildAt<T extends UIObject>(child: T, index: number): T {
    return this.view!.addChildAt(child, index);
  }

  SelectTabbar(key: number): void {
    this.viewBoard?.SelectTabbar?.(key);
  }

  set Touchable(value: boolean) {
    if (this.view !== null) this.view.touchable = value;
    this.TouchThrow = value;
  }

  /** Off: the window swallows every touch. */
  set TouchThrow(value: boolean) {
    const node = this.view?.node;
    if (node === undefined) return;
    const gate = node.getComponent(InputBlocker) ?? node.addComponent(InputBlocker);
    gate.enabled = !value;
  }

  // ---- the way to the screen, driven by the view manager

  /** `onReady` puts the window on show. */
  LoadResource(info: ViewRegInfo, onReady: () => void): void {
    const opening = { info, onReady };
    this.opening = opening;
    this.viewParams = info.param as Param;
    this.isReused = info.isNew;
    this.waitHandles.clear();
    const { UIPackName, isVital } = this.viewRegcfg;
    const names = UIPackName.split(',');
    const take = () => {
      if (this.opening !== opening) return;
      this.packages.take(names, (hadToLoad, error) => {
        if (this.opening !== opening) return;
        if (error === null) {
          this.beginBuild(hadToLoad);
          return;
        }
        hooks.showText(Tip.connectError);
        this.fail(error);
      });
    };
    if (isVital) loadAll(names, take);
    else take();
  }

  private beginBuild(hadToLoad: boolean): void {
    if (this.view !== null && !hadToLoad) {
      this.prepare(null);
      return;
    }
    this.view?.dispose();
    this.view = null;
    if (this.viewNode !== undefined) resetNodes(this.viewNode);
    const { opening } = this;
    const [packageName] = this.viewRegcfg.UIPackName.split(',');
    UIPackage.createAsync(
      `${packageName}/${this.viewRegcfg.ViewName}`,
      this.bindings(),
      (component, error) => {
        if (this.opening !== opening) component?.dispose();
        else if (component === null) this.fail(error);
        else this.prepare(component);
      },
    );
  }

  private bindings(): Bindings {
    const known = windowBindings.get(this.name);
    if (known !== undefined) return known;
    const bindings = new Bindings(commonBindings);
    const [ownPackage = ''] = this.viewRegcfg.UIPackName.split(',');
    for (const { PkgName = ownPackage, ResName, ExtendsClass } of this.extendsCfg ?? []) {
      if (UIPackage.component(PkgName, ResName) === undefined) {
        console.error('setComponentExtension url is null', ExtendsClass.name);
      } else bindings.bind(PkgName, ResName, ExtendsClass);
    }
    windowBindings.set(this.name, bindings);
    return bindings;
  }

  /** Sets up the component (a new one, or the kept one), fills it and waits for what it still needs. */
  private prepare(component: UIComponent | null): void {
    const opening = this.opening!;
    try {
      if (component !== null) this.view = component;
      const view = this.view!;
      view.visible = false;
      view.name = this.viewRegcfg.ViewName;
      view.sortingOrder = ViewManager.Inst().AddOrder(this);
      view.center(uiRoot);
      this.applyCustomData(view);
      const param = opening.info.param as Param;
      this.viewParams = param;
      this.isFilled = true;
      const steps = [
        () => (component !== null ? this.bind(component) : this.viewBoard?.SetData()),
        () => this.InitData(param),
        () => this.InitUI(),
        () => this.DoOpenWaitHandle(),
        () => this.waitUntilReady(),
      ];
      for (const step of steps) {
        // The one before may have closed the window.
        if (this.opening === opening) step();
      }
    } catch (error) {
      this.fail(error);
    }
  }

  private applyCustomData(view: UIComponent): void {
    const data = (view.dataJsonObj ?? {}) as Record<string, unknown>;
    const { Rely, Quete, NewView } = ConstValue.UIBaseUserData;
    if (data[Quete]) QuoteCtrl.c_time = Number(data[Quete]);
    if (data[NewView] !== undefined && this.opening !== null) {
      this.isReused = Boolean(data[NewView]);
      this.opening.info.isNew = this.isReused;
    }
    const rely = Array.isArray(data[Rely]) ? (data[Rely] as string[]) : this.viewRegcfg.RelyOnPack;
    this.packages.takeLoaded(rely ?? []);
  }

  private bind(component: UIComponent): void {
    // What fills it makes it larger.
    component.on(UIEvent.SizeChanged, () => component.center(uiRoot));
    this.fitScreens(component);
    if (this.viewNode !== undefined) RegNodeIofo(this.viewNode, component);
    if (this.boardCfg !== undefined) {
      this.viewBoard = component.getChild('board') as ViewFrame;
      this.viewBoard.SetParentView(this);
      this.fitScreens(this.viewBoard);
      this.viewBoard.WindowSizeChange();
      this.viewBoard.SetData();
    }
    this.InitListener();
  }

  private waitUntilReady(): void {
    const { opening } = this;
    const show = () => {
      if (this.opening !== opening) return;
      try {
        opening?.onReady();
      } catch (error) {
        this.fail(error);
      }
    };
    this.waitHandles.whenComplete(this.handleCollector, () => prepareDrawing(this.view!.node, show));
  }

  /** A window that can't be shown is closed, so that the next tap tries again. */
  private fail(error: unknown): void {
    console.error(`[${this.name}] can't be opened:`, error);
    guard(this, this.LoadFailed, this);
    ViewManager.Inst().CloseView(this);
    // A kept component that is only half set up would pass for ready then.
    this.view?.dispose();
    this.view = null;
  }

  Open(): void {
    this.opening = null;
    this.view!.visible = true;
    this.OpenCallBack();
    // It may have closed itself.
    if (!this.isFilled) return;
    uiRoot.addChild(this.view!);
    if (this.layer === ViewLayer.Buttom) ViewManager.Inst().MainViewVisible(false, this.name);
  }

  Close(): void {
    this.opening = null;
    this.isFilled = false;
    guard(this, () => this.viewBoard?.cleanTabComponent?.());
    if (this.layer === ViewLayer.Buttom) ViewManager.Inst().MainViewVisible(true);
    guard(this, this.CloseCallBack, this);
    this.packages.release();
    this.endSubscriptions();
    const { view } = this;
    if (view === null) return;
    ViewManager.Inst().RemoveOrder(view.sortingOrder);
    if (this.isReused) {
      view.removeFromParent();
      view.sortingOrder = 0;
    } else {
      view.dispose();
      this.view = null;
    }
  }

  private endSubscriptions(): void {
    if (!this.isReused) {
      HandleCollector.Destory(this.handleCollector);
      return;
    }
    this.handleCollector.RemoveAll();
    for (const node of boundNodes(this.viewNode ?? {})) node.clearClick();
  }

  // ---- screen size

  ReSetWindowSize(): void {
    const { view } = this;
    if (view === null) return;
    view.center(uiRoot);
    this.fitScreens(view);
    const board = view.getChild<ViewFrame>('board');
    if (board !== null) {
      this.fitScreens(board as UIComponent);
      board.WindowSizeChange?.();
    }
    this.WindowSizeChange();
  }

  private fitScreens(component: UIComponent): void {
    const sizes = {
      fullscreen: ViewManager.Inst().GetShowScreenSize(),
      liuhaiscreen: ViewManager.Inst().GetLiuHaiScreenSize(),
    };
    for (const [name, size] of Object.entries(sizes)) {
      const area = component.getChild(name);
      area?.setSize(size.x, size.y);
      area?.center();
    }
  }
}

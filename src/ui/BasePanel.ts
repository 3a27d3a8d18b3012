import { HandleCollector } from '#framework/handles/HandleCollector';
import { Bindings, type ComponentClass } from '#platform/ui/Bindings';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { BaseView } from './BaseView';
import { type NodeMap, RegNodeIofo, resetNodes } from './nodes';
import { ViewPart } from './ViewPart';

/**
 * The base of a tab's page. It is made when its tab is first chosen, shown and hidden with the tab,
 * and closed with its window.
 */
export abstract class BasePanel extends ViewPart {
  protected viewNode: NodeMap | undefined;
  /** Classes for components of the window's package that the page uses. */
  protected extendsCfg: { ResName: string; ExtendsClass: ComponentClass }[] | undefined;
  /** The page's component and its window; set before `Init`. */
  view!: UIComponent;
  parentView!: BaseView;

  // ---- what page classes override

  InitPanelData(): void {}
  InitPanel(): void {}
  /** Add wait handles for what must be ready before the page shows. */
  DoOpenWaitHandle(): void {}
  /** Once: the page is ready and visible. */
  OpenPanel(): void {}
  ClosePanel(): void {}
  /** The page's tab was chosen, or another one was. */
  OnVisible(): void {}
  OnUnVisible(): void {}

  // ---- driven by the window's frame

  /** The classes that apply inside the page: its own, then those of its window. */
  InitExtends(packageName: string, outer: Bindings | null): Bindings {
    const bindings = new Bindings(outer);
    for (const { ResName, ExtendsClass } of this.extendsCfg ?? [])
      bindings.bind(packageName, ResName, ExtendsClass);
    return bindings;
  }

  Init(): void {
    if (this.viewNode !== undefined) RegNodeIofo(this.viewNode, this.view);
    this.InitPanelData();
    this.InitPanel();
    this.DoOpenWaitHandle();
    this.waitHandles.whenComplete(this.handleCollector, () => {
      this.view.visible = true;
      this.OpenPanel();
    });
  }

  Close(): void {
    this.ClosePanel();
    HandleCollector.Destory(this.handleCollector);
    if (this.viewNode !== undefined) resetNodes(this.viewNode);
  }
}

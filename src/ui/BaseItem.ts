import { UIButton } from '#platform/ui/UIButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { UILabel } from '#platform/ui/UILabel';
import { UIProgressBar } from '#platform/ui/UIProgressBar';
import { type NodeMap, RegNodeIofo } from './nodes';

/** What makes a component a row, cell or widget: named children and the data that it shows. */
declare abstract class Item<Data> {
  /** Declared by the subclass: `override viewNode = { TxtName: child<UIText>() }`. */
  viewNode: NodeMap;
  protected _data: Data | undefined;
  /** Shows the data, replacing all that was shown before: lists use their rows again. */
  SetData(data: Data): void;
  GetData(): Data;
}

/** The item bases differ only in the kind of component that they stand on. */
function itemOn<Base extends UIComponent>(base: new () => Base): new <Data>() => Base & Item<Data> {
  class ItemOn extends (base as new () => UIComponent) {
    viewNode: NodeMap = {};
    protected _data: unknown;

    override onConstruct(): void {
      super.onConstruct();
      RegNodeIofo(this.viewNode, this);
    }

    SetData(data: unknown): void {
      this._data = data;
    }

    GetData(): unknown {
      return this._data;
    }
  }
  return ItemOn as unknown as new <Data>() => Base & Item<Data>;
}

/** The base of list rows, cells and small embedded components. */
export class BaseItem<Data = unknown> extends itemOn(UIComponent)<Data> {}

/** An item that is a button. */
export class BaseItemGB<Data = unknown> extends itemOn(UIButton)<Data> {}

/** An item that is a label: a component with a title and an icon. */
export class BaseItemGL<Data = unknown> extends itemOn(UILabel)<Data> {}

/** An item that is a progress bar. */
export class BaseItemGP<Data = unknown> extends itemOn(UIProgressBar)<Data> {}

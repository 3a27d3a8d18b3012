import type { ChildDef } from './definitions';
import type { UIComponent } from './UIComponent';
import { UIEvent } from './UIEvent';
import { UIList } from './UIList';

/** A folder (with children) or a leaf of a tree list. */
export class TreeNode<Data = unknown> {
  parent: TreeNode<Data> | null = null;
  isOpen = false;

  constructor(
    readonly data: Data,
    readonly children: readonly TreeNode<Data>[] | null = null,
  ) {
    for (const child of children ?? []) child.parent = this;
  }

  get isFolder(): boolean {
    return this.children !== null;
  }
}

type RowWithData = UIComponent & { SetData?(data: unknown): void };

/**
 * A list of folders and leaves, each kind with a component of its own. A tap on a folder opens or closes it;
 * `UIEvent.Folded` tells so with the node, also when code does it.
 */
export class UITree extends UIList {
  folderItem = '';
  leafItem = '';
  private roots: readonly TreeNode[] = [];
  /** The nodes that are listed: all but those in closed folders. */
  private listed: TreeNode[] = [];

  constructor() {
    super();
    this.rowFor = (index) => (this.listed[index]!.isFolder ? this.folderItem : this.leafItem);
    this.renderer = (index: number, row: RowWithData) => row.SetData?.(this.listed[index]!.data);
  }

  override setup(def: ChildDef): void {
    super.setup({ columns: 1, ...def });
    this.folderItem = String(def.folder ?? '');
    this.leafItem = String(def.leaf ?? '');
  }

  setNodes(roots: readonly TreeNode[]): void {
    this.roots = roots;
    this.relist();
  }

  open(node: TreeNode): void {
    this.fold(node, true);
  }

  close(node: TreeNode): void {
    this.fold(node, false);
  }

  /** The node that a row shows. */
  nodeOf(row: UIComponent): TreeNode | null {
    return this.listed[this.entryAt(this.getChildIndex(row))] ?? null;
  }

  get selectedNode(): TreeNode | null {
    return this.listed[this.selectedIndex] ?? null;
  }
  /** Opens the folders around the node. */
  set selectedNode(node: TreeNode | null) {
    for (let folder = node?.parent ?? null; folder !== null; folder = folder.parent) this.open(folder);
    this.selectedIndex = node === null ? -1 : this.listed.indexOf(node);
  }

  scrollToNode(node: TreeNode, animated = false): void {
    this.scrollToView(this.listed.indexOf(node), animated);
  }

  protected override tapRow(row: UIComponent): void {
    const node = this.nodeOf(row);
    if (node?.isFolder) this.fold(node, !node.isOpen);
    super.tapRow(row);
  }

  private fold(node: TreeNode, isOpen: boolean): void {
    if (!node.isFolder || node.isOpen === isOpen) return;
    node.isOpen = isOpen;
    this.relist();
    this.emit(UIEvent.Folded, node);
  }

  private relist(): void {
    const { selectedNode } = this;
    this.listed = [];
    const list = (nodes: readonly TreeNode[]): void => {
      for (const node of nodes) {
        this.listed.push(node);
        if (node.isOpen) list(node.children ?? []);
      }
    };
    list(this.roots);
    this.numItems = this.listed.length;
    this.selectedIndex = selectedNode === null ? -1 : this.listed.indexOf(selectedNode);
  }
}

import type { PackageDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';

/** A group of the sample page: some pieces of the interface in their main states. */
export interface Group {
  /** The package's name; its component "Sample" is shown on the page. */
  name: string;
  title: string;
  package: PackageDef;
  /** Sets what only code can set. */
  fill?(sample: UIComponent): void;
}

import { BaseItem } from '#ui/BaseItem';

/** The base of the carnival's panels. */
export abstract class CarnivalPanel extends BaseItem {
  /** Shows the data as they are now. */
  abstract flushinfo(): void;
}

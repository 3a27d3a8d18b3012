import type { BasePanel } from '../BasePanel';

/** One tab of a window. */
export interface TabCfg {
  /** The tab's caption, and the window's title unless `tileShowName` says another. */
  titleName: string;
  /** The page; a tab without one only runs its `click_func`. */
  panel?: new () => BasePanel;
  /** The page's component in the window's package. */
  viewName?: string;
  tileShowName?: string;
  /** Hides the tab while the function is locked; opening the window by this key selects the tab. */
  modKey?: number;
  /** The help text behind the frame's help button while the tab is chosen. */
  helpTips?: number;
  /** False hides the frame's close button while the tab is chosen. */
  btnCloseShow?: boolean;
  /** Answers true to refuse the tab. */
  check_func?: () => boolean;
  click_func?: () => void;
  /** Whether the tab shows the red dot of its module key. */
  isRemind?: boolean;
  /** The tutorial's name for the tab's button. */
  guide?: string;
}

/** What a window with tabs tells its frame. */
export interface BoardCfg {
  TabberCfg: TabCfg[];
  HideTabbar?: boolean;
}

/*
 * Lists the rewards of one phase of a fund, or of the whole battle pass, in a common and a senior
 * list. The `type` picks the table, `pause` narrows its rows to a phase, and `sort_seq` decides
 * which list a row goes to. What the player has bought or claimed plays no part.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Whose rewards the preview lists. */
export enum FundPreview {
  BoxFund = 1,
  LevelFund = 2,
  ScoreFund = 3,
  WarOrder = 4,
}

interface PreviewParam {
  type: FundPreview;
  /** The phase; the battle pass has none. */
  pause?: number;
}

type PreviewRow = { phase?: number; sort_seq: number; item_reward: ItemAmount };

/**
 * Each entry is a function, so the table is looked up when the window opens and not when the
 * module loads. The `Record` type makes the compiler ask for an entry when a new preview is added.
 */
const tables: Record<FundPreview, () => readonly PreviewRow[] | undefined> = {
  [FundPreview.BoxFund]: () => Cfg.CfgBoxFundData?.item_reward,
  [FundPreview.LevelFund]: () => Cfg.CfgLevelFundData?.item_reward,
  [FundPreview.ScoreFund]: () => Cfg.CfgScoreFund?.item_reward,
  [FundPreview.WarOrder]: () => Cfg.CfgWarOrderData?.item_reward,
};

/**
 * Values of `sort_seq` in the tables; a row with another value appears in neither list.
 */
enum Track {
  Common = 1,
  Senior = 2,
}

/** All that a phase of a fund, or the battle pass, brings to everybody and to those who have bought it. */
@registView
export class BoxFundRewardView extends BaseView<PreviewParam> {
  protected override viewRegcfg = {
    UIPackName: 'BoxFundRewardShow',
    ViewName: 'BoxFundRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    common_list: child<UIList>(),
    senior_list: child<UIList>(),
  };

  override InitData({ type, pause }: PreviewParam): void {
    const { Board, common_list, senior_list } = this.viewNode;
    const hasPhases = type !== FundPreview.WarOrder;
    // Type 1 with `pause` 2 keeps only the rows of phase 2, while type 4 keeps every row whatever
    // `pause` says. An absent table gives two empty lists.
    const rows = (tables[type]() ?? []).filter(({ phase }) => !hasPhases || phase === pause);
    const track = (wanted: Track) =>
      Item.DefaultCreateListItem(
        rows.filter(({ sort_seq }) => sort_seq === wanted).map(({ item_reward }) => item_reward),
      );
    Board.SetData(new BoardData(this));
    common_list.SetData(track(Track.Common));
    senior_list.SetData(track(Track.Senior));
  }
}

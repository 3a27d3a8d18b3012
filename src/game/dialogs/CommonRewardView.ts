/*
 * Lists what the player has just got, including rewards that arrive while the window is up. The
 * first parameters stay in ViewParams, later ones collect in more, and the gains getter joins
 * them. showGains flattens them into one list, picks the row kind for each entry, and starts the
 * close timer and the sound on each call. Closing runs the callbacks of all the gains and then
 * checks the advert card if one of them calls for it.
 */
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import type { RewardParam } from '#game/bag/BagNoticeFun';
import { NeedCheckAdCard } from '#game/bag/GET_TYPE';
import { Item, type ItemSource } from '#game/bag/Item';
import { RoleCtrl } from '#game/role/RoleCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { BlockPiece, ItemCellBlock } from '#game/widgets/ItemCellBlock';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { CommonGetView2 } from './CommonGetView2';
import { startCloseTimer } from './closeTimer';

export type RewardEntry = ItemSource | BlockPiece;

/**
 * reward_data is declared anew so that one list may mix items and block pieces.
 */
interface Param extends Omit<RewardParam, 'reward_data'> {
  reward_data: readonly RewardEntry[];
}

const gainEffect = 4164000;
/** More lines of rewards than these are scrolled. */
const mostShown = 16;

export class CommonRewardCell extends BaseItem<ItemSource> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>() };

  override SetData(entry: ItemSource): void {
    super.SetData(entry);
    // The same Item feeds the cell and the name, so the two agree.
    const item = Item.Create(entry, { is_num: true, eff: gainEffect });
    this.viewNode.Cell.SetData(item);
    UH.SetText(this.viewNode.TxtName, item.Name());
  }
}

class CommonRewardCellBlock extends BaseItem<BlockPiece> {
  override viewNode = { Cell: child<ItemCellBlock>(), TxtName: child<UIText>() };

  override SetData(block: BlockPiece): void {
    super.SetData(block);
    this.viewNode.Cell.SetData(block);
    UH.SetText(this.viewNode.TxtName, '');
  }
}

/** Shows what the player has just got. */
@registView
export class CommonRewardView extends BaseView<Param | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'CommonAccount',
    ViewName: 'CommonRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'CommonRewardCell', ExtendsClass: CommonRewardCell },
    { ResName: 'CommonRewardCellBlock', ExtendsClass: CommonRewardCellBlock },
  ];
  protected override viewNode = { ListReward: child<UIList>(), TxtTimer: child<TimeMeter>() };
  /** What has come since the window was opened. */
  private readonly more: Param[] = [];

  private get gains(): Param[] {
    const { ViewParams, more } = this;
    // The opening parameters come first, which keeps the rewards in the order of their arrival. A
    // window opened without any shows only what TakeMore brought.
    return ViewParams === undefined ? more : [ViewParams, ...more];
  }

  override OpenCallBack(): void {
    this.showGains();
  }

  /** Further rewards join those on show. */
  override TakeMore(param?: Param): void {
    if (param !== undefined) this.more.push(param);
    // While the window is not yet opened the parameters are only stored; showGains draws them when
    // OpenCallBack runs.
    if (ViewManager.Inst().IsOpened(CommonRewardView)) this.showGains();
  }

  private showGains(): void {
    const { ListReward, TxtTimer } = this.viewNode;
    const entries = this.gains.flatMap(({ reward_data }) => reward_data);
    // The function looks up this call's entries, so it is replaced along with the list and before
    // SetData. With the earlier function, the index of a newly added reward would lie outside the
    // old array. An entry is a block piece if it has a blockId.
    ListReward.rowFor = (index) =>
      'blockId' in entries[index]! ? 'CommonRewardCellBlock' : 'CommonRewardCell';
    ListReward.SetData(entries);
    ListReward.fitContent(mostShown);
    startCloseTimer(TxtTimer, () => this.OnTimeOver());
    AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
  }

  /** A costume that came with the rewards is looked at first. */
  private OnTimeOver(): void {
    this.viewNode.ListReward.scrollPane.cancelDragging();
    if (!ViewManager.Inst().IsOpen(CommonGetView2)) this.closeView();
  }

  override CloseCallBack(): void {
    const { gains } = this;
    for (const { call_back } of gains) call_back?.();
    // One match is enough, so the card is checked at most once per closing, however many gains
    // were joined. A gain without a get_type is looked up as -1.
    if (gains.some(({ get_type = -1 }) => NeedCheckAdCard.has(get_type))) RoleCtrl.Inst().checkAdCard();
  }
}

import { FastUse } from '#config/texts/shared';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CountView } from './CountView';
import { type FastData, FastUseDataType } from './FastData';
import { PublicPopupCtrl } from './PublicPopupCtrl';

/** The window in which the player chooses a count, for using and for buying. */
export const fastWindow = {
  UIPackName: 'FastUse',
  ViewName: 'FastUseView',
  LayerType: ViewLayer.Normal,
  ViewMask: ViewMask.BgBlock,
};

export const fastNodes = () => ({
  Board: child<CommonBoard3>(),
  BtnAdd: child<UIObject>(),
  BtnReduce: child<UIObject>(),
  BtnUse: child<CommonButtonBuy>(),
  TxtNum: child<UILabel>(),
  TxtDesc: child<UIText>(),
  Cell: child<ItemCell>(),
});

/** Uses up items, as many as the player chooses, to shorten something that runs. */
@registView
export class FastUseView extends CountView<FastData> {
  protected override viewRegcfg = fastWindow;
  protected override viewNode = fastNodes();
  protected override readonly leastText = FastUse.tip2;
  private _data!: FastData;
  private max_num = 0;

  override InitData(data: FastData): void {
    this._data = data;
    const affordable = Math.floor(Item.GetNum(data.item_cost_id) / data.item_cost_num);
    this.max_num = Math.min(affordable, data.maxNum);
    const { Board, BtnAdd, BtnReduce, BtnUse, Cell } = this.viewNode;
    const { title, button } = this.words;
    Board.SetData(new BoardData(this, title));
    Cell.SetData(Item.Create({ item_id: data.item_cost_id }, { is_click: false }));
    BtnUse.SetTitle(button);
    BtnAdd.onClick(this.OnClickAdd, this);
    BtnReduce.onClick(this.OnClickReduce, this);
    BtnUse.onClick(this.OnClickUse, this);
    this.SetNum(this.max_num);
  }

  /** The item says what its use is called. */
  private get words(): { title: string; type: number; prefix: string; button: string } {
    const use = String(Item.GetConfig(this._data.item_cost_id)?.use ?? '');
    const [title = '', type, prefix = '', button = ''] = use.split('|');
    return { title, type: Number(type), prefix, button };
  }

  protected override refuseMore(): string | undefined {
    return this.cur_num >= this.max_num ? FastUse.tip1 : undefined;
  }

  protected override FlushNum(): void {
    const { type, prefix } = this.words;
    const each = Number(Item.GetConfig(this._data.item_cost_id)?.param) || 1;
    const amount = this.cur_num * each;
    const shown = type === FastUseDataType.Time ? timeText(amount * 60, TimeFormatType.TYPE_TIME_0) : amount;
    UH.SetText(this.viewNode.TxtDesc, `${prefix}${shown}`);
    this.viewNode.TxtNum.title = `${this.cur_num}/${this.max_num}`;
  }

  private OnClickUse(): void {
    const { cur_num, max_num } = this;
    if (cur_num <= 0 || cur_num > max_num) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(this._data.item_cost_id);
      return;
    }
    this.closeView();
    this._data.use_fun(cur_num);
  }
}

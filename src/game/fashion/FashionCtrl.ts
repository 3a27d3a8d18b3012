/*
 * Brings the server's costume messages into FashionData and registers the red dots that depend on
 * it. The dots are counted anew when `FlushData` changes, so changes from outside, in the bag or
 * in what is unlocked, are passed on by raising `flush_cost`. A single piece that was not owned
 * before may also open its showcase.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { BoxData } from '#game/box/BoxData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PB_SCAllShiZhuangInfo, PB_SCShiZhuangInfo } from '#proto';
import { FASHION_TYPE } from './FASHION_TYPE';
import { FashionData } from './FashionData';
import { showCostume } from './showCostume';

export class FashionCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCAllShiZhuangInfo, this.recvAllShiZhuangInfo),
      receive(PB_SCShiZhuangInfo, this.recvShiZhuangInfo),
    ];
  }

  protected override initCtrl(): void {
    const data = FashionData.Inst();
    const { FlushData } = data;
    const { View, HuDun, KaiJia, WuQi, TouKui } = Mod.Fashion;
    // Each counter hangs on the whole of `FlushData`, so any of its three fields makes it count
    // again.
    const watch = (modKey: number, count: () => number) =>
      this.handleCollector.Add(RemindRegister.Create(modKey, FlushData, count));
    const watchType = (modKey: number, type: FASHION_TYPE) =>
      watch(modKey, () => data.GetRedPointByClothesType(type));
    watch(View, () => data.GetRedPoint());
    watchType(HuDun, FASHION_TYPE.HU_DUN);
    watchType(KaiJia, FASHION_TYPE.KAI_JIA);
    watchType(WuQi, FASHION_TYPE.WU_QI);
    watchType(TouKui, FASHION_TYPE.TOU_KUI);
    // The counters do not watch the bag themselves: without this step, a dot would not follow an
    // upgrade material that was just gained or spent.
    const onCost = () => {
      FlushData.flush_cost++;
    };
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, onCost, 'OtherChange'));
    FunOpen.Inst().RgCheckFunc('FashionView', onCost);
  }

  /**
   * The full list replaces the old one and opens no showcase, even for pieces that were not in it
   * before.
   */
  private recvAllShiZhuangInfo({ shizhuangList }: PB_SCAllShiZhuangInfo): void {
    FashionData.Inst().setAllInfo(shizhuangList);
  }

  /** A new piece is shown on the role; one from a box is shown once the box has opened. */
  private recvShiZhuangInfo({ shizhuang }: PB_SCShiZhuangInfo): void {
    // setInfo stores the piece as part of this test, so a raised level is saved too although the
    // method then ends. Only a piece that was not yet in the list goes further.
    if (!shizhuang || !FashionData.Inst().setInfo(shizhuang)) return;
    const itemId = FashionData.Inst().GetFashionItemId(shizhuang.id);
    // An item id of 0 means that the tables have no row for the piece, so there is nothing to
    // show.
    if (itemId !== 0 && BoxData.Inst().GetBoxShiZhuangId() === 0) showCostume(itemId);
  }
}

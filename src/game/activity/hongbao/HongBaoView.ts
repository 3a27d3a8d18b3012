/*
 * Draws the hub's two pages of red packets, with the sums fetched and still to come, and lets the
 * player claim a packet by clicking it. The shared page asks its subclass for the packets and
 * redraws everything when their record or the role's level changes. A click goes through
 * HongBaoCtrl to the server, and the page changes only when the answer reaches the record.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { RechargeData } from '#game/orders/RechargeData';
import { RoleData } from '#game/role/RoleData';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { HubPanel } from '../hub/HubPanel';
import { HongBaoCtrl } from './HongBaoCtrl';
import { HongBaoData } from './HongBaoData';
import type { RedPacket, RedPackets } from './RedPackets';

const claimableEffect = 4169051;

/**
 * A packet doesn't know its kind, so the kind goes along: the item needs it for the text and the
 * flags, the click handler for the claim.
 */
interface HongBaoItemData {
  packets: RedPackets;
  packet: RedPacket;
}

class HongBaoItem extends BaseItem<HongBaoItemData> {
  override viewNode = {
    Value: child<UIText>(),
    Desc: child<UIText>(),
    Mask: child<UIObject>(),
    Fetched: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    EffectShow: child<UIEffectShow>(),
  };

  override SetData(data: HongBaoItemData): void {
    super.SetData(data);
    const { Value, Desc, Mask, Fetched, RedPoint, EffectShow } = this.viewNode;
    const { packets, packet } = data;
    const isClaimable = packets.IsClaimable(packet);
    UH.SetText(Value, RechargeData.UnitStrByMoney(packet.show));
    UH.SetText(Desc, Format(packets.kind.needText, packet.need));
    Mask.visible = packets.IsFetched(packet.seq);
    Fetched.visible = Mask.visible;
    RedPoint.SetNum(isClaimable);
    // Both ways are needed: the item stays while its packet changes from claimable to fetched, and
    // the effect would otherwise play on.
    if (isClaimable) EffectShow.PlayEff(claimableEffect);
    else EffectShow.StopEff(claimableEffect);
  }
}

/** The welfare hub's page of one kind of red packets. */
abstract class HongBaoView extends HubPanel {
  override viewNode = {
    FetchedNum: child<UIRichText>(),
    RemainNum: child<UIRichText>(),
    Value: child<UIRichText>(),
    ItemList: child<UIList>(),
  };

  /**
   * The one thing in which the two pages differ; texts, rows and values all follow from it.
   */
  protected abstract get packets(): RedPackets;

  protected override InitPanel(): void {
    this.AddSmartDataCare(this.packets.record, () => this.FlushView());
    // The level packets measure themselves by the role's level, which lies outside the record;
    // without this a level gained would leave them unclaimable on screen.
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushView(), 'roleLevel');
    this.viewNode.ItemList.SetData(
      null,
      (item: HongBaoItem) => {
        // Clicks aren't filtered here: a packet not yet earned is asked for as well, and the
        // server answers for it.
        const { packets, packet } = item.GetData();
        HongBaoCtrl.Inst().SendFetchReward(packets, packet.seq);
      },
      -1,
    );
    this.FlushView();
  }

  private FlushView(): void {
    const { FetchedNum, RemainNum, Value, ItemList } = this.viewNode;
    const { packets } = this;
    const { TotalNum, FetchNum, kind } = packets;
    const texts = Language.HongBao;
    // Each flush makes new item data, so every item works out its flags, dot and effect again.
    ItemList.SetData(packets.GetItemList().map((packet): HongBaoItemData => ({ packets, packet })));
    UH.SetText(FetchedNum, Format(texts.FetchNum, RechargeData.UnitStrByMoney(FetchNum)));
    // What remains is counted from the total: with 100 in all and 30 fetched it shows 70, whether
    // or not the rest can be claimed yet.
    UH.SetText(RemainNum, Format(texts.RemainNum, RechargeData.UnitStrByMoney(TotalNum - FetchNum)));
    // The present level or login day, according to the kind.
    UH.SetText(Value, Format(kind.valueText, kind.value()));
  }
}

class HongBaoLevelView extends HongBaoView {
  protected get packets(): RedPackets {
    return HongBaoData.Inst().Level;
  }
}

class HongBaoDayView extends HongBaoView {
  protected get packets(): RedPackets {
    return HongBaoData.Inst().Day;
  }
}

/**
 * One item serves both pages, since it takes all that depends on the kind from its data.
 */
const item: ExtendCfg = { ResName: 'HongBaoItem', ExtendsClass: HongBaoItem };

/** For the hub that shows the pages. */
export const hongBaoLevelComponents: ExtendCfg[] = [
  { ResName: 'HongBaoLevelView', ExtendsClass: HongBaoLevelView },
  item,
];
/**
 * Registers the same item again, because each page's list of components has to be complete in
 * itself.
 */
export const hongBaoDayComponents: ExtendCfg[] = [
  { ResName: 'HongBaoDayView', ExtendsClass: HongBaoDayView },
  item,
];

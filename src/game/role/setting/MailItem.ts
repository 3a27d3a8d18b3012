/*
 * Draws a row of the mail list and the small item cells inside it. MailItem turns a mail's brief
 * into texts, an icon and a red dot, then hands its items down with the mail's own fetch state,
 * from which ItemMailCell decides whether to mark them as taken.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { Format } from '#framework/helpers/Format';
import { Item, type ItemSource } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_MailBriefData } from '#proto';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What came with a mail, and whether it is taken. */
export interface IPB_ItemDataMail extends ItemSource {
  /**
   * Copied from the mail: 1 once the items are taken, 0 while they wait.
   */
  isFetch: number;
}

export class ItemMailCell extends BaseItem<IPB_ItemDataMail> {
  override viewNode = { Cell: child<ItemCell>(), GetShow: child<UIObject>() };

  override SetData(item: IPB_ItemDataMail): void {
    super.SetData(item);
    const isTaken = item.isFetch === 1;
    // A taken item keeps its count but has its icon masked, together with the mark from GetShow.
    this.viewNode.Cell.SetData(Item.Create(item, { is_num: true, mask_icon: isTaken }));
    this.viewNode.GetShow.visible = isTaken;
  }
}

export class MailItem extends BaseItemGB<PB_MailBriefData> {
  override viewNode = {
    IconSp: child<UILoader>(),
    SubjectShow: child<UIText>(),
    StateShow: child<UIText>(),
    DateShow: child<UIText>(),
    TimeShow: child<UIText>(),
    ItemList: child<UIList>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(mail: PB_MailBriefData): void {
    // The mail panel gets the clicked mail back through GetData, so the base class must be given
    // it.
    super.SetData(mail);
    const { IconSp, SubjectShow, StateShow, DateShow, TimeShow, ItemList, RedPoint } = this.viewNode;
    const texts = Language.RoleSetting;
    const { subject, isRead, isFetch, recvTime, itemData } = mail;
    const { year, month, day, hour, minute, second } = TimeHelper.FormatUnixTimeDate(recvTime);
    // The icon follows isRead alone; whether items still wait is told by the state text and the
    // red dot.
    UH.SpriteName(IconSp, 'RoleSetting', isRead === 0 ? 'FuWuQiDi' : 'YouJianHuiDi');
    UH.SetText(SubjectShow, DataHelper.BytesToString(subject));
    UH.SetText(StateShow, texts.MailGet[isFetch]);
    UH.SetText(DateShow, Format(texts.Date, year, month, day));
    UH.SetText(TimeShow, Format(texts.Time, hour, minute, second));
    // The dot gets the number of items waiting: three unfetched items give 3, while a fetched mail
    // or one without items gives 0.
    RedPoint.SetNum(isFetch === 0 ? itemData.length : 0);
    // The fetch state belongs to the mail as a whole, so each of its items gets the same value: a
    // mail with isFetch 1 and two items makes two marked cells.
    ItemList.SetData(itemData.map(({ itemId, num }): IPB_ItemDataMail => ({ itemId, num, isFetch })));
  }
}

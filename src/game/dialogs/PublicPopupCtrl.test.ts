import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { PB_SCItemNotEnoughNotice, PB_SCMarqueeNoticeInfo, PB_SCNoticeNum } from '#proto';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { pass } from '#tests/fixtures/windows';
import { askOnce } from '#ui/popups/askOnce';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { AnswerWait } from '#ui/popups/proofs';
import { ViewManager } from '#ui/ViewManager';
import type { DialogTipsParam } from './DialogTipsView';
import { PublicPopupCtrl } from './PublicPopupCtrl';

let receive: (message: object) => void;

beforeAll(() => {
  loadWidgets();
  receive = joined([PublicPopupCtrl], []).player.send;
});

afterEach(() => {
  vi.restoreAllMocks();
});

/** Takes the texts that wait to be shown. */
const told = () =>
  FloatingTextDate.Inst()
    .resultData.result.splice(0)
    .map(({ desc }) => desc);

test('a missing item is named with the first way to get it, and its window or shop opens', () => {
  const open = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
  const openByKey = vi.spyOn(ViewManager.prototype, 'OpenViewByKey').mockReturnValue(true);
  receive(PB_SCItemNotEnoughNotice.create({ itemId: CommonId.Gold }));
  expect(openByKey).toHaveBeenCalledExactlyOnceWith(Mod.Shop.GoldShop);
  expect(open).not.toHaveBeenCalled();
  const hourglass = 40010;
  receive(PB_SCItemNotEnoughNotice.create({ itemId: hourglass }));
  expect(open).toHaveBeenCalledExactlyOnceWith(
    'ItemInfoView',
    expect.objectContaining({ item_id: hourglass }),
  );
  const way = Cfg.CfgGetWayData!.get_way[String(Item.GetConfig(hourglass)!.get_way).split('|')[0]!]!;
  expect(told()).toEqual(['金币不足', `加速沙漏不足,请前往${way.desc}获取`]);
});

test('server texts name items in their colours and leave unknown placeholders alone', () => {
  const send = (text: string, noticeType: number) =>
    receive(PB_SCMarqueeNoticeInfo.create({ text: utf8Bytes(text), noticeType }));
  send('得到{i;40001}！\n又{x;1}', 1);
  send('{i;40001}', 0);
  send('nobody', 2);
  const name = Item.QuaNameOL(CommonId.Diamond);
  expect(FloatingTextDate.Inst().GetMarqueeQueue()?.desc).toBe(`得到${name}！\n又{x;1}`);
  expect(FloatingTextDate.Inst().GetMarqueeQueue()).toBeUndefined();
  expect(told()).toEqual([name]);
  receive(PB_SCNoticeNum.create({ noticeNum: 999999 }));
  expect(told()).toEqual(['ErrorCode No Generate 999999']);
});

class Growth {
  @smartdata level = 1;
}

test('a question that has become another one is asked anew; none is while its request is unanswered', () => {
  const growth = CreateSMD(Growth);
  const raised: number[] = [];
  const asked: DialogTipsParam[] = [];
  const send = () =>
    askOnce(
      'raise',
      growth,
      () => false,
      () => raised.push(growth.level),
    );
  const question = () => ({ desc: `to ${growth.level}?`, cb: send });
  const ask = () => PublicPopupCtrl.Inst().AskFirst('raise', question, (one) => asked.push(one));
  ask();
  ask();
  growth.level = 2;
  asked[0]!.cb!();
  expect([asked.map(({ desc }) => desc), raised]).toEqual([['to 1?', 'to 1?', 'to 2?'], []]);
  asked[2]!.cb!();
  // The others are from before the request.
  asked[1]!.cb!();
  ask();
  expect([asked.length, raised]).toEqual([3, [2]]);
  AnswerWait.drop();
  ask();
  expect(asked).toHaveLength(4);
});

test('a success is told when the data shows it, not after a refusal and not for ever', () => {
  const growth = CreateSMD(Growth);
  const ask = () => PublicPopupCtrl.Inst().CenterProved('done', growth, () => growth.level > 1);
  ask();
  pass();
  expect(told()).toEqual([]);
  growth.level = 2;
  pass();
  expect(told()).toEqual(['done']);

  growth.level = 1;
  ask();
  receive(PB_SCNoticeNum.create({ noticeNum: 999999 }));
  told();
  growth.level = 2;
  pass();
  expect(told()).toEqual([]);

  growth.level = 1;
  ask();
  pass(10);
  growth.level = 2;
  pass();
  expect(told()).toEqual([]);
});

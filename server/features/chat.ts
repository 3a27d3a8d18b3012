import { ChatFilter } from '#config/filter/ChatFilter';
import { Cfg } from '#config/tables/index';
import { utf8Bytes, utf8Text } from '#framework/helpers/utf8';
import { ChatType } from '#game/chat/ChatType';
import { PB_CSChatSend, PB_SCChatList, PB_SCChatRet } from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { ServerState } from '../ServerState';
import { role, roleInfo } from './role';

enum Refusal {
  Level = 534,
  TooLong = 537,
  Empty = 538,
  Illegal = 100_034,
}

const longestText = 100;
const keptLines = 50;

/** What the residents have talked about, each named by their place from the end. */
const smallTalk: Record<ChatType, readonly (readonly [resident: number, text: string])[]> = {
  [ChatType.BenFu]: [
    [2, '今天开出了一把紫色长剑，开心！'],
    [10, '恭喜恭喜，我的宝箱才三级…'],
    [5, '宝箱升级别忘了看视频加速哦'],
    [7, '{invite_help;0;1;3}'],
    [0, '新人报到，请大家多多关照～'],
  ],
  [ChatType.KuaFu]: [
    [11, '跨服竞技场见，各位骑士！'],
    [9, '有没有一起远航的朋友？'],
    [6, '星河灿烂，晚安。'],
  ],
};

/** The latest lines of a server, by channel. */
const lines = new ServerState('chat', () => new Map<ChatType, PB_SCChatList[]>());

/** The players of each server that somebody has logged in to, by what was said there. */
const servers = new Map<Map<ChatType, PB_SCChatList[]>, () => readonly Player[]>();

/** Residents begin the talk on a server. */
function enter(player: Player): void {
  const said = lines.of(player);
  servers.set(said, player.everybody);
  if (said.size > 0) return;
  for (const type of [ChatType.BenFu, ChatType.KuaFu]) {
    const talk = smallTalk[type].flatMap(([resident, text]) => {
      const speaker = player.everybody().at(-1 - resident);
      return speaker === undefined || speaker === player ? [] : [lineOf(speaker, text)];
    });
    said.set(type, talk);
  }
}

const lineOf = (player: Player, text: string): PB_SCChatList =>
  PB_SCChatList.create({ roleInfo: roleInfo(player), text: utf8Bytes(text) });

function say(player: Player, type: ChatType, text: string): void {
  if (role.of(player).level < Cfg.CfgDundriesData!.other[0]!.chatlv) player.refuse(Refusal.Level);
  else if (text === '') player.refuse(Refusal.Empty);
  else if (text.length > longestText) player.refuse(Refusal.TooLong);
  else if (ChatFilter.Inst().IsIllegal(text)) player.refuse(Refusal.Illegal);
  else post(lines.of(player), type, lineOf(player, text));
}

/** Residents say something to everybody on their server. */
export const talk = (resident: Player, text: string): void =>
  post(lines.of(resident), ChatType.BenFu, lineOf(resident, text));

function post(own: Map<ChatType, PB_SCChatList[]>, type: ChatType, line: PB_SCChatList): void {
  const message = PB_SCChatRet.create({ type, isNew: true, chatList: [line] });
  for (const [said, everybody] of servers) {
    if (type === ChatType.BenFu && said !== own) continue;
    said.set(type, [...(said.get(type) ?? []), line].slice(-keptLines));
    for (const listener of everybody()) listener.send(message);
  }
}

export const chatFeature: Feature = {
  name: 'chat',
  handlers: [
    on(PB_CSChatSend, (player, { type, text }) => {
      if (type in smallTalk) say(player, type, utf8Text(text));
    }),
  ],
  onLogin(player) {
    enter(player);
    for (const [type, chatList] of lines.of(player)) player.send(PB_SCChatRet.create({ type, chatList }));
  },
};

import '../src/main';
import { vi } from 'vitest';
import type { MessageClass } from '#framework/net/MessageClass';
import { MsgId } from '#framework/net/MsgId';
import * as messages from '#proto';
import { testEveryWindow } from './fixtures/everyWindow';
import { TestClient } from './TestClient';

vi.mock('#server/features/sampleItems', () => ({ sampleItems: () => [] }));

/** These end the session, or tell who the role is. */
const kept = /Disconnect|LoginTo|RoleInfoAck|LevelChange|TimeAck|Cmd|Notice|BattleReport/;

/** Nobody without pets, goods or offers gets to these. */
const unreachable = ['PetAdvenceSelView', 'PetSkillSelView', 'OpenServerNeoShopConfirmView', 'LeiChongView'];

/** The least that a server can tell: no other player, an empty bag, and messages without anything in them. */
testEveryWindow(async () => {
  const client = await TestClient.start();
  const [game] = client.world.games;
  Object.assign(game!, { residents: [] });
  await client.logIn();
  const types = Object.entries(messages) as [string, MessageClass][];
  for (const [name, type] of types) {
    if (!name.startsWith('PB_SC') || kept.test(name) || MsgId.GetMsgId(type) === 0) continue;
    game!.playerOf('player').send(type.create());
  }
  await client.wait(1);
  return client;
}, unreachable);

import '../src/main';
import { beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { Mod } from '#framework/mod/Mod';
import { EscortData } from '#game/escort/EscortData';
import { diggingFeature } from '#server/features/digging';
import { digging } from '#server/features/diggingState';
import { inscriptionsFeature, runes } from '#server/features/inscriptions';
import { warOrderFeature } from '#server/features/warOrder';
import { followWay } from './fixtures/followWay';
import { textsIn } from './fixtures/parts';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const daySeconds = 24 * 3600;
let client: TestClient;

/** Somebody with pictures and inscriptions that add to the same attributes, amid a round of the battle pass. */
beforeAll(async () => {
  const { client: made, player } = await playVeteran(100, true);
  client = made;
  for (const find of [20205, 20301, 20302, 20305]) digging.of(player).records.set(find, 10);
  const { worn, owned } = runes.of(player);
  worn.splice(0, 3, ...owned.slice(0, 3).map(({ index }) => index));
  const [round, next] = Cfg.CfgWarOrderData!.reset_time;
  round!.reset_time = player.now() - daySeconds;
  next!.reset_time = player.now() + 3 * daySeconds;
  for (const feature of [diggingFeature, inscriptionsFeature, warOrderFeature]) feature.onLogin!(player);
});

/** What the target's ship loses to whoever robs it. */
const spoils = (target: number) => {
  const { ship } = EscortData.Inst().InterceptData!.list[target]!.ship!;
  return Cfg.CfgEscortData!.ship[ship]!.intercept_reward.map(({ num }) => String(num));
};

test.each<[way: string, texts: string[] | (() => string[])]>([
  ['InterceptRecording List/1/List', () => spoils(1)],
  ['FishHandbookView BtnAttr RoleAttrView AttrList', ['生命:', '1500', '防御:', '500', '附加属性']],
  [
    'InscriptionView InscriptionMainPanel/BtnAttrShow RoleAttrView AttrList',
    ['生命:', '900', '攻击:', '60', '附加属性'],
  ],
  ['FishView ToolList/1 FishToolUpView FishToolUpLevelPanel/AttrList', ['幸运', '10%', '幸运', '11%']],
  [`${Mod.ServerActivity.WarOrder} timer`, ['2天23时']],
])('%s says what is so', async (way, texts) => {
  await clearScreen(client);
  const [view, path] = await followWay(client, way);
  expect(textsIn(client.find(view, path))).toEqual(typeof texts === 'function' ? texts() : texts);
});

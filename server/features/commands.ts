import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { bytesOfText, textOfBytes } from '#framework/helpers/byteText';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { ItemData } from '#game/bag/ItemData';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PB_CSGMCommand, PB_SCGMCommand } from '#proto';
import { fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { addItems } from './bag';
import { complete } from './recharge';
import { setLevel } from './roleGrowth';
import { beginTask } from './task';

/** What testers can have done, by the command's name; each answers whether its numbers made sense. */
export const commands = new Map<string, (player: Player, ...params: number[]) => boolean>([
  [
    'additem',
    (player, item_id = 0, num = 1) => {
      if (ItemData.Inst().GetBigType(item_id) === null || !(num > 0)) return false;
      addItems(player, [{ item_id, num }], GET_TYPE.PUT_REASON_GM);
      return true;
    },
  ],
  [
    'setrolelevel',
    (player, level = 0) => {
      if (!(level > 0)) return false;
      setLevel(player, level);
      return true;
    },
  ],
  [
    'settask',
    (player, id = 0) => {
      if (!(id >= 0)) return false;
      beginTask(player, id);
      return true;
    },
  ],
  [
    'addchongzhi',
    (player, num = 0) => {
      if (!(num > 0)) return false;
      const deliver = () => addItems(player, [{ item_id: CommonId.Diamond, num }], GET_TYPE.PUT_REASON_GM);
      complete(player, { price: num, deliver });
      return true;
    },
  ],
  [
    'battletest',
    (player, group = 0) => {
      if (Cfg.CfgMonsterGroupData![group] === undefined) return false;
      fight(player, ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB, group);
      return true;
    },
  ],
]);

export const commandsFeature: Feature = {
  name: 'commands',
  handlers: [
    on(PB_CSGMCommand, (player, { type, command }) => {
      const params = textOfBytes(command).split(' ').map(Number);
      const isDone = commands.get(textOfBytes(type))?.(player, ...params) ?? false;
      player.send(PB_SCGMCommand.create({ type, result: bytesOfText(isDone ? 'ok' : 'failed') }));
    }),
  ],
};

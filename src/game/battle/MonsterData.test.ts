import { beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { loadTables } from '#server/tables';
import { MonsterData } from './MonsterData';

beforeAll(() => loadTables());

test('knows a group by its first monster; an unknown one keeps the whole list without values', () => {
  const data = MonsterData.Inst();
  const [group] = Object.values(Cfg.CfgMonsterGroupData!);
  const monster = Cfg.CfgMonsterData![group!.monster_id_0]!;
  const ask = (id: number) => [
    data.CfgMonsterNameByMonsterGroupId(id),
    data.CfgMonsterResIdByMonsterGroupId(id),
    data.CfgMonsterAttrsByMonsterGroupId(id).length,
    data.CfgMonsterAttrsByMonsterGroupId(id)[0],
  ];
  const speed = { attrType: BATTLE_ATTR.SPEED, attrValue: monster.speed };
  expect(ask(group!.monster_group_id)).toEqual([monster.name, monster.res_id, 16, speed]);
  expect(ask(-1)).toEqual(['', 0, 16, { attrType: BATTLE_ATTR.SPEED, attrValue: undefined }]);
});

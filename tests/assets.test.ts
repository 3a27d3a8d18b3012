import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { findAsset } from '#platform/assets/AssetIndex';
import { loadTables } from '#server/tables';
import { ResPath } from '#ui/ResPath';
import { scanAssets } from '../scripts/scanAssets';

const root = join(import.meta.dirname, '..');
const filesIn = (folder: string, ending: string) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith(ending) && !file.endsWith('.test.ts'))
    .map((file) => ({ file, text: readFileSync(join(root, folder, file), 'utf8') }));

test('no drawing has letters: it can not use the font of the client', () => {
  const drawings = [...filesIn('assets', '.svg'), ...filesIn('assets/ui', '.json')];
  expect(drawings.filter(({ text }) => text.includes('<text')).map(({ file }) => file)).toEqual([]);
});

test('each picture that the code names is there', () => {
  const index = scanAssets(join(root, 'assets'));
  const named = filesIn('src', '.ts').flatMap(({ text }) => text.match(/(?<=')loader\/[^']+(?=')/g) ?? []);
  expect(named).toContain('loader/login/login_logo2');
  expect(named.filter((path) => findAsset(index, path) === undefined)).toEqual([]);
});

test('each effect that the code or a table names has been chosen for it', () => {
  loadTables();
  const { files, standIns } = scanAssets(join(root, 'assets'));
  const named = [...filesIn('src', '.ts'), ...filesIn('assets/config', 'activity_main_auto.json')].flatMap(
    ({ text }) => text.match(/\b4(16[34]|169|208)\d{3}\b/g) ?? [],
  );
  const skills = Object.values({ ...Cfg.CfgActiveSkillData!.scroll_skill_tx }).flatMap((row) =>
    [row.skill_effect_id1, row.skill_effect_id2, row.skill_effect_id3].join().split(','),
  );
  const paths = [
    ...named.map(ResPath.UIEffect),
    ...Cfg.CfgAngelData!.angel_res.map(({ angle_res_id }) => ResPath.Fazheng(angle_res_id)),
    ...skills.filter((id) => Number(id) >= 1000).map(ResPath.JiNengEffect),
    ...Cfg.CfgFashion!.clothes.flatMap(({ effect_id }) => (effect_id ? ResPath.Shizhuang(effect_id) : [])),
  ];
  expect(paths.filter((path) => !(path in files) && !(path in standIns))).toEqual([]);
});

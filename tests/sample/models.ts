import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { ComponentDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIText } from '#platform/ui/UIText';
import { ResPath } from '#ui/ResPath';
import type { Group } from './Group';

type Show = (model: UIModelShow) => void;

const role = ResPath.ActorRole(10001);
const wear = (head: number, body: number, shield: number, weapon: number, mount = 0, angel = -1) => ({
  surfaceHead: head,
  surfaceBody: body,
  surfaceShield: shield,
  surfaceWeapon: weapon,
  surfaceMount: mount,
  surfaceAngel: angel,
});
const act = (name: string): Show => {
  return (model) => {
    model.setPath(role, wear(1001, 2001, 3001, 4001));
    const again = () => model.setAniName(name, true, () => setTimeout(again, 700));
    again();
  };
};

const models: Record<string, Show> = {
  普通: (model) => model.setPath(role),
  骑士: (model) => model.setPath(role, wear(1001, 2001, 3001, 4001)),
  法师: (model) => model.setPath(role, wear(1002, 2002, 3001, 4002, 0, 8000)),
  镜像: (model) => model.setPath(role, wear(1001, 2001, 3000, 4002), SpineObjDirX.RIGHT),
  骑乘: (model) => model.setPath(role, wear(1002, 2002, 3001, 4002, 6001)),
  坐骑奔跑: (model) => {
    model.setPath(role, wear(1000, 2000, 3000, 4000, 6001, 8001));
    model.setAniName('run');
  },
  奔跑: (model) => {
    model.setPath(role, wear(1001, 2001, 3001, 4001));
    model.setAniName('run');
  },
  攻击: act('attack'),
  受击: act('hit'),
  阵亡: (model) => {
    model.setPath(role, wear(1002, 2002, 3001, 4002));
    model.setAniName('die', true);
  },
  坐骑: (model) => model.setPath(ResPath.Ride('boar')),
};
for (let suit = 1; suit <= 18; suit++) {
  models[`套装${suit}`] = (model) =>
    model.setPath(role, wear(1000 + suit, 2000 + suit, 3000 + suit, 4000 + suit));
}
for (const mount of [9001, 9002, 9003, 9004, 9005, 9006, 9103, 9108, 9111]) {
  models[`骑${mount}`] = (model) => model.setPath(role, wear(1001, 2001, 3001, 4001, mount));
}
for (let mount = 9101; mount <= 9112; mount++) {
  models[`坐骑${mount}`] = (model) => model.setPath(ResPath.Ride(mount));
}
const creatures =
  'slime mushroom bat fox snowFox dragon goblin wolf skeleton spider golem minotaur assassin fire witch blackKnight';
for (const name of creatures.split(' ')) models[name] = (model) => model.setPath(ResPath.Npc(name));

const stand: ComponentDef = {
  size: [230, 290],
  children: {
    Model: { is: 'CommonItem/UIModelShow', at: [115, 240] },
    TxtName: { is: 'small', at: [0, 260], size: [230, 30], align: 'center' },
  },
};

export const modelShows: Group = {
  name: 'Models',
  title: '角色与怪物',
  package: {
    components: {
      Stand: stand,
      Sample: { gap: 6, children: Object.fromEntries(Object.keys(models).map((name) => [name, 'Stand'])) },
    },
  },
  fill(sample) {
    for (const [name, show] of Object.entries(models)) {
      const place = sample.getChild<UIComponent>(name)!;
      place.getChild<UIText>('TxtName')!.text = name;
      show(place.getChild<UIModelShow>('Model')!);
    }
  },
};

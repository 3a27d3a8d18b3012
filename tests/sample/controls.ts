import type { ChildDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { Group } from './Group';

const sentence = '勇敢的冒险者，新的宝箱已经送到你的营地门口。';
const children: Record<string, string | ChildDef> = {};
for (const style of ['text', 'small', 'heading', 'title', 'label', 'button', 'number']) {
  children[style] = `${style} ${style} ${sentence}`;
}
children.Rich = `rich 攻击力 <color=#3f9a3a>+120</color>，获得 <img src='ui://CommonAtlas/Item40000'/> <size=34>1280</size>，<outline color=#d64a3a width=3><color=#ffffff>首次通关</color></outline>。[url=a]查看说明[/url]`;
children.InputEmpty = { is: 'input', hint: '请输入名字', max: 8 };
children.InputFull = { is: 'input', text: '风中的骑士' };
children.InputSecret = { is: 'input', text: 'secret', password: true };
children.InputLong = { is: 'input', text: sentence.repeat(2), greyed: true };

const bars = { ProgressBar: 0, ProgressGold: 45, ProgressRed: 100 };
for (const name of Object.keys(bars)) children[name] = `CommonWidgets/${name}`;
children.Line = { is: 'list', item: 'Cell', direction: 'horizontal' };
children.Grid = { is: 'list', item: 'Cell', most: 400 };

export const controls: Group = {
  name: 'Controls',
  title: '文字、输入、进度、列表',
  package: { components: { Sample: { children }, Cell: { plate: 'slot', size: [120, 120], children: {} } } },
  fill(sample) {
    for (const [name, value] of Object.entries(bars)) {
      const bar = sample.getChild<UIProgressBar & UIComponent>(name)!;
      bar.value = value;
      bar.title = `${value}/100`;
    }
    sample.getChild<UIList>('Line')!.SetData(Array.from({ length: 9 }));
    sample.getChild<UIList>('Grid')!.SetData(Array.from({ length: 7 }));
  },
};

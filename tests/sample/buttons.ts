import { GuildData } from '#game/guild/GuildData';
import type { CommonButtonHelp } from '#game/widgets/CommonButtonHelp';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { ChildDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import { PB_RoleInfo, PB_SCGuildReportList, PB_SCGuildReportNode } from '#proto';
import type { Group } from './Group';

const kinds = ['BigGreen', 'BigYellow', 'MidGreen', 'MidYellow', 'SmallGreen', 'SmallYellow'];
const children: Record<string, string | ChildDef> = {};
for (const kind of kinds) {
  const is = `CommonButton/Button${kind}`;
  children[kind] = `${is} 购买`;
  children[`${kind}Icon`] = { is, text: '1280', icon: 'ui://CommonButton/RenMinBi' };
  children[`${kind}Grey`] = { is, text: '已领取', greyed: true };
  children[`${kind}Long`] = { is, text: '立即前往领取全部奖励吧' };
}
for (const name of ['ReduceTime 加速', 'Help', 'Close', 'Tips', 'Add', 'Reduce', 'Return', 'Left', 'Right']) {
  children[name.split(' ')[0]!] = `CommonButton/Button${name}`;
}
children.HelpAsked = 'CommonButton/ButtonHelp';
children.Check = 'CommonButton/CheckBox 今日不再提示';
children.Checked = { is: 'CommonButton/CheckBox', text: '自动出售', selected: true };

export const buttons: Group = {
  name: 'Buttons',
  title: '按钮',
  package: { components: { Sample: { children } } },
  fill(sample) {
    for (const kind of kinds) {
      const button = sample.getChild<UIComponent>(`${kind}Icon`)!;
      button.getChild('icon')!.visible = true;
      button.getChild<RedPoint>('RedPoint')!.SetNum(1);
    }
    const asked = PB_SCGuildReportNode.create({
      type: 5,
      roleInfo: PB_RoleInfo.create(),
      param_2: 1,
      param_3: 2,
    });
    GuildData.Inst().ResultData.ReportList = PB_SCGuildReportList.create({ reportList: [asked] });
    sample.getChild<CommonButtonHelp>('HelpAsked')!.SetData({ type: 0, level: 1 });
  },
};

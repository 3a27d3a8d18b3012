import { GuideCtrl } from '#game/guide/GuideCtrl';
import { GuideView } from '#game/guide/GuideView';
import { LetterView } from '#game/guide/LetterView';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { PrivilegeView } from '#game/offer/privilege/PrivilegeView';
import { PB_SCTeQuanInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import type { Group } from './Group';

const windows = { LetterView, PrivilegeView };

/** A new role's letter, the guide's character and finger, and the privilege cards, whose bits the address may name. */
export const progress: Group = {
  name: 'Progress',
  title: '成长',
  package: {
    components: {
      Sample: {
        children: Object.fromEntries(
          [...Object.keys(windows), 'Leader', 'Finger'].map((name) => [
            name,
            `CommonButton/ButtonMidGreen ${name}`,
          ]),
        ),
      },
    },
  },
  fill(sample) {
    const query = new URLSearchParams(location.search);
    const [activeFlag, fetchFlag] = ['cards', 'fetched'].map((name) => Number(query.get(name) ?? 0));
    PrivilegeData.Inst().SetPrivilegeInfo(PB_SCTeQuanInfo.create({ activeFlag, fetchFlag }));
    for (const [name, view] of Object.entries(windows)) {
      sample.getChild(name)!.onClick(() => ViewManager.Inst().OpenView(view));
    }
    ViewManager.Inst().OpenView(GuideView);
    sample.getChild('Leader')!.onClick(() => GuideCtrl.Inst().Show({ leader: '你好，勇士！一起去冒险吧！' }));
    const finger = sample.getChild('Finger')!;
    const middle = { x: finger.width / 2, y: finger.height / 2 };
    finger.onClick(() => GuideCtrl.Inst().Show({ finger: finger.localToRoot(middle) }));
  },
};

import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import type { ChildDef, ComponentDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { BasePanel } from '#ui/BasePanel';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { CommonBoardCC } from '#ui/frames/CommonBoardCC';
import type { SimpleBoard } from '#ui/frames/SimpleBoard';
import { child } from '#ui/nodes';
import { ViewLayer } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import type { Group } from './Group';

const packageName = 'Frames';
const sentence = '亲爱的冒险者，欢迎来到大陆！这里有数不清的宝箱等着你去打开，也有许多伙伴愿意与你同行。';

class ListPanel extends BasePanel {
  protected override viewNode = { List: child<UIList>() };

  override InitPanel(): void {
    this.viewNode.List.SetData(Array.from({ length: 20 }));
  }
}

class TextPanel extends BasePanel {}

/** A window with tabs in each of the frames that have them. */
abstract class TabView extends BaseView {
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      { titleName: '背包', tileShowName: '我的背包', panel: ListPanel, viewName: 'ListPage', helpTips: 1 },
      { titleName: '说明', panel: TextPanel, viewName: 'TextPage' },
      { titleName: '很长的标签名', panel: TextPanel, viewName: 'TextPage' },
      { titleName: '商店', panel: ListPanel, viewName: 'ListPage' },
    ],
  };
}

@registView
class TabWindow extends TabView {
  protected override viewRegcfg = { UIPackName: packageName, ViewName: 'TabWindow' };
}

@registView
class TabPage extends TabView {
  protected override viewRegcfg = {
    UIPackName: packageName,
    ViewName: 'TabPage',
    LayerType: ViewLayer.Buttom,
  };
}

@registView
class SmallTabWindow extends TabView {
  protected override viewRegcfg = { UIPackName: packageName, ViewName: 'SmallTabWindow' };
}

const windows = { TabWindow, TabPage, SmallTabWindow };

const simple = ['CommonBoard2', 'CommonBoard2_2', 'CommonBoard3', 'CommonBoard4', 'CommonBoard2_cc'];
const components: Record<string, ComponentDef> = {
  Row: {
    plate: 'row',
    size: [620, 120],
    flow: 'row',
    padding: 20,
    children: {
      Icon: { is: 'plate', text: 'slot', size: [84, 84] },
      TxtName: `text ${sentence.slice(0, 16)}`,
      BtnBuy: 'CommonButton/ButtonSmallGreen 购买',
    },
  },
  ListPage: { children: { List: 'list Row', BtnAll: 'CommonButton/ButtonBigYellow 全部领取' } },
  TextPage: {
    children: { TxtDesc: `text ${sentence.repeat(4)}`, BtnOk: 'CommonButton/ButtonBigGreen 知道了' },
  },
  TabWindow: { children: { board: 'CommonBoard/CommonBoard2_3' } },
  TabPage: { children: { board: 'CommonBoard/CommonBoard2_5' } },
  SmallTabWindow: { children: { board: 'CommonBoard/CommonBoard6' } },
};
const children: Record<string, string | ChildDef> = {};
for (const name of Object.keys(windows)) children[name] = `CommonButton/ButtonMidGreen ${name}`;
simple.forEach((kind, index) => {
  components[`In${kind}`] = {
    children: {
      Board: `CommonBoard/${kind}`,
      TxtDesc: `text ${sentence.repeat(index + 1)}`,
      BtnNo: 'CommonButton/ButtonMidYellow 取消',
      BtnOk: 'CommonButton/ButtonMidGreen 确定',
    },
  };
  children[kind] = `In${kind}`;
});

export const frames: Group = {
  name: packageName,
  title: '窗口',
  package: { components: { ...components, Sample: { children } } },
  fill(sample) {
    for (const [name, view] of Object.entries(windows)) {
      sample.getChild(name)!.onClick(() => ViewManager.Inst().OpenView(view));
    }
    simple.forEach((kind, index) => {
      const board = sample.getChild<UIComponent>(kind)!.getChild<SimpleBoard>('Board')!;
      board.SetData(new BoardData('', '勇者的来信'.repeat(index === 2 ? 4 : 1), 1));
      if (board instanceof CommonBoardCC) board.SetCoreMark(CoreCrisisType.StarMap);
    });
  },
};

import '#ui/widgets/commonComponents';
import { CfgManager } from '#config/CfgManager';
import { Looper } from '#framework/Looper';
import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { Page } from '#platform/render/Page';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import type { ChildDef, PackageDef } from '#platform/ui/definitions';
import { registerKinds } from '#platform/ui/index';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { NodePools } from '#ui/effects/NodePools';
import { ResPath } from '#ui/ResPath';
import { ViewManager } from '#ui/ViewManager';
import { groups } from './groups';

// /tests/sample/?group=NAME shows one group, else all are shown below each other; "open" names a window to open.
const query = new URLSearchParams(location.search);
const wanted = query.get('group');
const shown = groups.filter(({ name }) => wanted === null || name === wanted);

const files = new Map<string, PackageDef>(groups.map((group) => [group.name, group.package]));
files.set('SamplePage', {
  components: { Page: { scroll: 'vertical', padding: 24, gap: 20, children: pageChildren() } },
});

function pageChildren(): Record<string, string | ChildDef> {
  const children: Record<string, string | ChildDef> = {};
  for (const { name, title } of shown) {
    children[`${name}Title`] = `heading ${title}`;
    children[name] = `${name}/Sample`;
  }
  return children;
}

const environment = await BrowserEnvironment.start();
const readBundle = environment.readText.bind(environment);
environment.readText = (path, done) => {
  const own = [...files].find(([name]) => path === `${ResPath.UIPackage(name)}.json`);
  if (own === undefined) readBundle(path, done);
  else setTimeout(() => done(JSON.stringify(own[1])));
};
useEnvironment(environment);
registerKinds();
await Page.open(0xfdf1d6);
const looper = new Node('Looper');
looper.addComponent(Looper);
looper.addComponent(NodePools);
stage.root.addChild(looper);

const views = ViewManager.Inst();
const loadPackage = (name: string) =>
  new Promise<void>((resolve, reject) => {
    UIPackage.load(ResPath.UIPackage(name), (error) => (error === null ? resolve() : reject(error)));
  });
await new Promise<void>((resolve) => views.Init(resolve));
await new Promise<void>((resolve) => views.LoadCommonPack(resolve));
CfgManager.Inst().Init();
await new Promise<void>((resolve) => CfgManager.Inst().IsLoadComplete(resolve));
for (const name of files.keys()) await loadPackage(name);

const page = uiRoot.addChild(UIPackage.create('SamplePage/Page'));

page.setSize(uiRoot.width, uiRoot.height);
uiRoot.onResize(() => page.setSize(uiRoot.width, uiRoot.height));
for (const { name, fill } of shown) fill?.(page.getChild<UIComponent>(name)!);
const opened = query.get('open');
if (opened !== null) views.OpenView(opened);
document.title = '样例 ✓';

import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import type { ChildDef, PackageDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { openWidgetPage } from '#tests/fixtures/widgetPage';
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
await openWidgetPage(environment, 0xfdf1d6);

const loadPackage = (name: string) =>
  new Promise<void>((resolve, reject) => {
    UIPackage.load(ResPath.UIPackage(name), (error) => (error === null ? resolve() : reject(error)));
  });
for (const name of files.keys()) await loadPackage(name);

const page = uiRoot.addChild(UIPackage.create('SamplePage/Page'));

page.setSize(uiRoot.width, uiRoot.height);
uiRoot.onResize(() => page.setSize(uiRoot.width, uiRoot.height));
for (const { name, fill } of shown) fill?.(page.getChild<UIComponent>(name)!);
const opened = query.get('open');
if (opened !== null) ViewManager.Inst().OpenView(opened);
document.title = '样例 ✓';

/*
 * Fills the two maps of `kinds.ts` with functions that make a new object at each call. The maps
 * are separate because a name can mean different things: "button" and "label" are component
 * classes in one and text styles in the other. Running it again overwrites the same keys.
 */
import { componentKinds, kinds } from './kinds';
import { textStyles } from './theme';
import { UIButton } from './UIButton';
import { UIComboBox } from './UIComboBox';
import { UIComponent } from './UIComponent';
import { UIGroup } from './UIGroup';
import { UIImage } from './UIImage';
import { UIInput } from './UIInput';
import { UILabel } from './UILabel';
import { UIList } from './UIList';
import { UILoader } from './UILoader';
import { UIPlate } from './UIPlate';
import { UIProgressBar } from './UIProgressBar';
import { UIRichText } from './UIRichText';
import { UIText } from './UIText';
import { UITree } from './UITree';

/** Makes every kind of object known to the packages; called once before the first package is used. */
export function registerKinds(): void {
  componentKinds.set('component', () => new UIComponent());
  componentKinds.set('button', () => new UIButton());
  componentKinds.set('label', () => new UILabel());
  componentKinds.set('progress', () => new UIProgressBar());
  componentKinds.set('combo', () => new UIComboBox());
  kinds.set('component', () => new UIComponent());
  kinds.set('list', () => new UIList());
  kinds.set('tree', () => new UITree());
  kinds.set('group', () => new UIGroup());
  kinds.set('image', () => new UIImage());
  kinds.set('plate', () => new UIPlate());
  kinds.set('loader', () => new UILoader());
  kinds.set('input', () => new UIInput());
  kinds.set('rich', () => new UIRichText());
  // Each key of `textStyles` becomes a kind, so a new style needs no entry here. Coming last, a
  // style named like a kind above, such as "list", would replace it.
  for (const style of Object.keys(textStyles)) kinds.set(style, () => new UIText());
}

import { commonComponents } from '../CommonPackages';
import { CommonBoard2 } from '../frames/CommonBoard2';
import { CommonBoard2_2 } from '../frames/CommonBoard2_2';
import { CommonBoard3 } from '../frames/CommonBoard3';
import { CommonBoard4 } from '../frames/CommonBoard4';
import { CommonBoard5 } from '../frames/CommonBoard5';
import { CommonBoard5Tab } from '../frames/CommonBoard5Tab';
import { CommonBoard6 } from '../frames/CommonBoard6';
import { CommonBoard6Tab } from '../frames/CommonBoard6Tab';
import { CommonBoardCC } from '../frames/CommonBoardCC';
import { RedPoint } from './RedPoint';

// The classes that serve the components of the common packages in every window.
commonComponents.push(
  ['CommonWidgets', 'RedPoint', RedPoint],
  ['CommonBoard', 'CommonBoard3', CommonBoard3],
  ['CommonBoard', 'CommonBoard2', CommonBoard2],
  ['CommonBoard', 'CommonBoard2_2', CommonBoard2_2],
  ['CommonBoard', 'CommonBoard4', CommonBoard4],
  ['CommonBoard', 'CommonBoard2_4', CommonBoard2],
  ['CommonBoard', 'ButtonTab', CommonBoard5Tab],
  ['CommonBoard', 'CommonBoard2_3', CommonBoard5],
  ['CommonBoard', 'CommonBoard2_5', CommonBoard5],
  ['CommonBoard', 'CommonBoard2_cc', CommonBoardCC],
  ['CommonBoard', 'ButtonTab3', CommonBoard5Tab],
  ['CommonBoard', 'CommonBoard6', CommonBoard6],
  ['CommonBoard', 'ButtonTab2', CommonBoard6Tab],
  ['CommonBoard', 'CommonBoard7', CommonBoard3],
  ['CommonBoard', 'CommonBoard8', CommonBoard3],
);

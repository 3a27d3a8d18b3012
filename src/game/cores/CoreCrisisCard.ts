/*
 * Draws a core's card out of two independent parts, the kind with its picture and name and the
 * level, so whoever uses the card has to set both.
 */
import { Language } from '#config/Language';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { CoreCardSpCfg, type CoreCrisisType } from './CoreCrisisType';

/** A core's card as it comes out of a box. */
export class CoreCrisisCard extends BaseItem {
  override viewNode = {
    LblLv: child<UIText>(),
    LrType: child<UILoader>(),
    LrName: child<UIText>(),
  };

  SetType(type: CoreCrisisType): void {
    const { LrType, LrName } = this.viewNode;
    // The Record type of CoreCardSpCfg makes the compiler demand a picture for each kind.
    UH.SpriteName(LrType, 'CoreCrisisCard', CoreCardSpCfg[type]);
    UH.SetText(LrName, Language.CoreCrisis.CoreName[type]);
  }

  SetLv(level: number): void {
    UH.SetText(this.viewNode.LblLv, level);
  }
}

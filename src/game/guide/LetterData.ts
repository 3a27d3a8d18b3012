import { DataBase } from '#framework/DataBase';
import type { PB_SCRoleMailInfo } from '#proto';
import { GuideCtrl } from './GuideCtrl';

/** Whether the role has taken the gift of its welcome letter. */
export class LetterData extends DataBase {
  private letter_data: PB_SCRoleMailInfo | undefined;

  get LetterData(): PB_SCRoleMailInfo | undefined {
    return this.letter_data;
  }

  SetRoleMailInfo(message: PB_SCRoleMailInfo): void {
    this.letter_data = message;
    GuideCtrl.Inst().CheckNoviceGuide();
  }

  IsFetched(): boolean {
    return this.letter_data?.roleMailIsFetch ?? false;
  }

  override onSwitch(): void {
    this.letter_data = undefined;
  }
}

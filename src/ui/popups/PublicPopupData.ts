import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { DialogTipsTypes } from './DialogTipsTypes';

class MainFlushData {
  /** The main screen's menu is unfolded. */
  @smartdata MainOpen = false;
  /** Grows whenever the main screen is to play its attribute effect. */
  @smartdata AttrShow = 0;
}

/** The questions that the player wants to hear no more of in this run, and two flags of the main screen. */
export class PublicPopupData extends DataBase {
  readonly MainFlushData = CreateSMD(MainFlushData);
  private readonly dialogTipsNotTips = new Map<DialogTipsTypes, boolean>();

  SetDialogTipsNotTips(type: DialogTipsTypes, isSilent: boolean): void {
    this.dialogTipsNotTips.set(type, isSilent);
  }

  /** True: do what the dialog's confirm would do, without asking. */
  GetDialogTipsNotTips(type: DialogTipsTypes): boolean {
    return this.dialogTipsNotTips.get(type) ?? false;
  }

  get MainViewOpen(): boolean {
    return this.MainFlushData.MainOpen;
  }
  set MainViewOpen(isOpen: boolean) {
    this.MainFlushData.MainOpen = isOpen;
  }

  set MainAttrShow(_value: boolean) {
    this.MainFlushData.AttrShow++;
  }

  /** "本次登录不再提示" ends with the login. */
  override onSwitch(): void {
    this.dialogTipsNotTips.clear();
  }
}

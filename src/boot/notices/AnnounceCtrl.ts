import { BaseCtrl } from '#framework/ctrl/BaseCtrl';

/** The notices of the notice service. */
export class AnnounceCtrl extends BaseCtrl {
  TryOpenAnnounce(): void {}
}

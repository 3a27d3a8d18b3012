import { CommonEvent } from '#framework/CommonEvent';
import { Singleton } from '#framework/Singleton';
import { QuoteCtrl } from '../QuoteCtrl';
import { ResManager } from '../ResManager';

/** Packages that hold pages of a window with a package of its own, and the pages' components. */
const ExtraPackLink: Readonly<Record<string, readonly string[]>> = {
  MoreServerExtraUn: ['AffordPresentView', 'ShenQiDrawView'],
  MoreServerWeekHaoLi: ['WeekHaoLiView'],
  MoreServerNewServerCompetition: ['NewServerCompetitionView'],
  MoreServerWeekLianChong: ['WeekLianChongView'],
};

/** Loads the packages of such pages when their window needs them. */
export class ExtraPack extends Singleton {
  /** Takes a reference until `RemovePack`, and calls back when the package is in. */
  LoadPack(name: string, loaded: (name: string) => void): void {
    QuoteCtrl.Inst().Add(name, CommonEvent.UI_PACKAGE);
    if (ResManager.Inst().hasPackage(name)) {
      loaded(name);
      return;
    }
    ResManager.Inst().LoadPackage(name, (error) => {
      if (error === null) loaded(name);
      else console.error(`UI package ${name} did not load:`, error);
    });
  }

  RemovePack(name: string): void {
    QuoteCtrl.Inst().Remove(name);
  }

  /** Whether the package of a page's component has been asked for and is not in yet. */
  CheckIsLoading(component: string): boolean {
    const name = this.FindExtraPackByName(component);
    return name !== undefined && QuoteCtrl.Inst().Has(name) && !ResManager.Inst().hasPackage(name);
  }

  FindExtraPackByName(component: string): string | undefined {
    return Object.keys(ExtraPackLink).find((name) => ExtraPackLink[name]!.includes(component));
  }
}

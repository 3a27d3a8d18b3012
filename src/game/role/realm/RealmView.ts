/*
 * Shows the current realm beside the next one, with the tasks of the current level below, and lets
 * the player claim tasks and go on to the rise. RealmData is the one source of state: Flush reads
 * the level from it, fills both RealmItem cards and the task list, and runs again when FlushInfo
 * changes. Clicks change nothing locally. A claim goes out through RealmCtrl, and the cells show
 * its result once RealmData has changed.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { RealmTaskRow } from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { RealmCtrl } from './RealmCtrl';
import { RealmData } from './RealmData';
import { RealmUpEffectView } from './RealmUpEffectView';

/**
 * The numbers are part of the sprite names that RealmItem builds, JuXing1 and JuXing2, so they
 * can't be changed without the pictures.
 */
enum CardKind {
  Current = 1,
  Next = 2,
}

const attrColors: Record<CardKind, number> = {
  [CardKind.Current]: COLORS.Yellow5,
  [CardKind.Next]: COLORS.Green3,
};

class RealmTaskCell extends BaseItem<RealmTaskRow> {
  override viewNode = {
    TxtName: child<UIText>(),
    ProBar: child<UIProgressBar>(),
    BtnGet: child<UIButton>(),
    ImgFetched: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is bound once, at construction, and finds its task through GetData at the click,
    // so a cell that is given another row claims the right one.
    this.viewNode.BtnGet.onClick(this.OnClickGet, this);
  }

  override SetData(task: RealmTaskRow): void {
    // OnClickGet reads the row back with GetData, so the base class has to be given it.
    super.SetData(task);
    const { TxtName, ProBar, BtnGet, ImgFetched, RedPoint } = this.viewNode;
    const data = RealmData.Inst();
    // Conditions count from 1 and the stored progress from 0: condition 3 is read at index 2.
    const value = data.GetRealmTaskValue(task.condition - 1);
    const isClaimed = data.GetRealmTaskFlag(task.seq);
    const isDone = data.IsTaskDone(task);
    UH.SetText(TxtName, task.dec);
    ProBar.max = task.param;
    ProBar.value = value;
    // The text stops at the goal: a progress of 70 towards 50 reads 50/50, while the bar is given
    // the raw 70.
    ProBar.title = `${Math.min(value, task.param)}/${task.param}`;
    // A task has three states: not done shows a grey button, done but not claimed shows a live
    // button with a red dot, and claimed shows the fetched mark in place of the button.
    BtnGet.visible = !isClaimed;
    BtnGet.greyed = !isDone;
    ImgFetched.visible = isClaimed;
    RedPoint.SetNum(isDone && !isClaimed);
  }

  private OnClickGet(): void {
    const { seq } = this.GetData();
    const data = RealmData.Inst();
    // A function rather than a value, so that the flag can be read afresh after RealmData has
    // changed.
    const isClaimed = () => data.GetRealmTaskFlag(seq);
    // The key holds the task's seq, so a claim under way for task 0 is told apart from one for
    // task 1.
    askOnce(`realm task ${seq}`, data.FlushData, isClaimed, () => RealmCtrl.Inst().sendRealmTaskFlag(seq));
  }
}

class AttrCell extends BaseItem<{ attr: AttrAmount; kind: CardKind }> {
  override viewNode = { Name: child<UIText>(), Value: child<UIText>() };

  override SetData({ attr, kind }: { attr: AttrAmount; kind: CardKind }): void {
    const { Name, Value } = this.viewNode;
    UH.SetText(Name, AttrListName[attr.type]);
    UH.SetText(Value, AttrHelper.Percent(attr.type, attr.add), attrColors[kind]);
  }
}

/** A realm with what its title adds to the role. */
class RealmItem extends BaseItem<{ level: number; kind: CardKind }> {
  override viewNode = {
    Icon: child<UILoader>(),
    Name: child<UIText>(),
    Level: child<UIText>(),
    ShowList: child<UIList>(),
  };

  override SetData({ level, kind }: { level: number; kind: CardKind }): void {
    const { Icon, Name, Level, ShowList } = this.viewNode;
    const data = RealmData.Inst();
    const row = data.GetRealmCfg(level);
    UH.SpriteName(Icon, 'Realm', `JuXing${kind}`);
    // A level without a row in the table has neither a name nor a level text.
    UH.SetText(Name, row?.name);
    UH.SetText(Level, row && Format(Language.Realm.Level, row.max_level));
    // The kind travels with each attribute, because AttrCell picks its colour from it and can't
    // see which card it belongs to.
    ShowList.SetData(data.GetRealmAttrs(level).map((attr) => ({ attr, kind })));
  }
}

/** The role's realm, the next one, and the tasks that lead there. */
@registView
export class RealmView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Realm',
    ViewName: 'RealmView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'RealmTaskCell', ExtendsClass: RealmTaskCell },
    { ResName: 'RealmItem', ExtendsClass: RealmItem },
    { ResName: 'AttrCell', ExtendsClass: AttrCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    RealmItem1: child<RealmItem>(),
    RealmItem2: child<RealmItem>(),
    BtnRealm: child<UIButton>(),
    List: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnRealm } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnRealm.onClick(this.OnClickRealm, this);
    // The watch calls Flush on later changes; the direct call after it fills the view for the
    // first time.
    this.AddSmartDataCare(RealmData.Inst().FlushData, () => this.Flush(), 'FlushInfo');
    this.Flush();
  }

  private Flush(): void {
    const data = RealmData.Inst();
    // At the highest level there is no next realm to show in the second card, so the view closes
    // before level + 1 is looked up. This also covers a last rise that happens while the view is
    // open.
    if (data.IsRealmLevelMax()) {
      this.closeView();
      return;
    }
    const { RealmItem1, RealmItem2, List } = this.viewNode;
    const level = data.InfoRealmLevel;
    List.SetData(data.GetRealmTaskCfg(level));
    RealmItem1.SetData({ level, kind: CardKind.Current });
    RealmItem2.SetData({ level: level + 1, kind: CardKind.Next });
  }

  private OnClickRealm(): void {
    // No request is sent from here. When the rise is allowed, RealmUpEffectView takes over;
    // otherwise the player gets a message and this view stays as it is.
    if (RealmData.Inst().IsRealmUp()) ViewManager.Inst().OpenView(RealmUpEffectView);
    else PublicPopupCtrl.Inst().Center(Language.Realm.UpLevel);
  }
}

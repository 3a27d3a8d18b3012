/*
 * Fills the relic pages from the PetRelicsData singleton: the whole bag with one chosen relic, the
 * relics that can be raised, and a pair for a higher grade. The base class registers the shared
 * parts, subscribes to need_flush and draws once; after that a redraw always goes through flush.
 * No page keeps relics of its own, so each flush asks the data afresh. Only the main page has
 * state, the index of the chosen relic.
 */
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { PetRelicsBagItem } from './PetRelicsBagItem';
import { PetRelicsData, type RelicBase } from './PetRelicsData';
import { type PetRelicsAttrShow, type PetRelicsMainShow, relicsShows } from './relicsShows';

abstract class RelicsPanel extends BasePanel {
  protected override extendsCfg = [
    ...relicsShows,
    { ResName: 'RelicsBagItem', ExtendsClass: PetRelicsBagItem },
  ];

  override InitPanel(): void {
    this.AddSmartDataCare(PetRelicsData.Inst().flush_info, () => this.flush(), 'need_flush');
    this.flush();
  }

  protected abstract flush(): void;
}

/**
 * A function, so that each page gets a node object of its own instead of sharing one.
 */
const listNodes = () => ({
  model_show: child<PetRelicsMainShow>(),
  attr_show: child<PetRelicsAttrShow>(),
  list: child<UIList>(),
  empty_show: child<UIObject>(),
});

/** All relics, and what the chosen one does. */
export class PetRelicsMain extends RelicsPanel {
  protected override viewNode = listNodes();
  /**
   * The relic's own index and not its place in the list, so the choice holds when the list around
   * it changes.
   */
  private chosen: number | undefined;

  protected flush(): void {
    const { list, empty_show } = this.viewNode;
    const relics = PetRelicsData.Inst().GetMainBag();
    // findIndex gives -1 when nothing is chosen yet or the chosen relic is gone, and Math.max
    // turns that into 0, the first relic. With an empty bag the place is 0 too, and show() gets
    // undefined.
    const place = Math.max(
      relics.findIndex(({ index }) => index === this.chosen),
      0,
    );
    empty_show.visible = relics.length === 0;
    list.SetData(relics, (cell: PetRelicsBagItem) => this.show(cell.GetData()), place);
    this.show(relics[place]);
  }

  private show(relic: RelicBase | undefined): void {
    const { model_show, attr_show } = this.viewNode;
    this.chosen = relic?.index;
    // Without a relic the index -1 is asked for, so both parts are still redrawn and do not keep
    // the last relic's data by default.
    const { model_info, attr_info } = PetRelicsData.Inst().GetMainParam(relic?.index ?? -1);
    model_show.SetData(model_info);
    attr_show.SetData(attr_info);
  }
}

/** The relics that can be raised. */
export class PetRelicsLevel extends RelicsPanel {
  protected override viewNode = listNodes();

  protected flush(): void {
    const { model_show, attr_show, list, empty_show } = this.viewNode;
    const data = PetRelicsData.Inst();
    const relics = data.GetLevelBag();
    const { model_info, attr_info } = data.GetLevelParam();
    empty_show.visible = relics.length === 0;
    list.SetData(relics);
    model_show.SetData(model_info);
    attr_show.SetData(attr_info);
  }
}

/** A relic beside the one that raises its grade. */
export class PetRelicsGrade extends RelicsPanel {
  protected override viewNode = {
    mode_left: child<PetRelicsMainShow>(),
    model_right: child<PetRelicsMainShow>(),
    empty: child<UIObject>(),
    GradeUpShow: child<UIObject>(),
    GradeUpText: child<UIText>(),
    LevelDesc: child<UIText>(),
    SkillDesc: child<UIText>(),
  };

  protected flush(): void {
    const { mode_left, model_right, empty, GradeUpShow, GradeUpText, LevelDesc, SkillDesc } = this.viewNode;
    const { select_item, stuff_item, up_text, level_desc, skill_desc } = PetRelicsData.Inst().GetGradeParam();
    const isReady = select_item !== undefined && stuff_item !== undefined;
    empty.visible = !isReady;
    GradeUpShow.visible = isReady;
    // The switches above need both relics, but each side is filled as soon as its own relic is
    // there. With only select_item chosen, its picture is set while empty is still visible.
    if (select_item !== undefined) mode_left.SetData(select_item);
    if (stuff_item !== undefined) model_right.SetData(stuff_item);
    UH.SetText(GradeUpText, up_text);
    UH.SetText(LevelDesc, level_desc);
    UH.SetText(SkillDesc, skill_desc);
  }
}

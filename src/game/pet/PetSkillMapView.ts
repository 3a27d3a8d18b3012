/*
 * Shows the skills of pets page by page and marks which are owned. Choosing a tab fills the list
 * with the rows of that page, and each cell asks isSkillOwned for itself while it is drawn.
 * Nothing here listens to pet data, so the marks are as old as the last filling of the list. A
 * click on a cell opens the details of its skill.
 */
import { Language } from '#config/Language';
import type { PetSkillRow } from '#config/tables/pets';
import { COLORS } from '#framework/enums/COLORS';
import { Item } from '#game/bag/Item';
import { SkillInfoView } from '#game/dialogs/SkillInfoView';
import type { SkillCell } from '#game/widgets/SkillCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { isSkillOwned, pageSkills } from './petSkills';
import { TabPetSkill } from './TabPetSkill';

class PetSkillMapCell extends BaseItem<PetSkillRow> {
  override viewNode = {
    SkillCell: child<SkillCell>(),
    TxtName: child<UIRichText>(),
    GpLock: child<UIObject>(),
    Block: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The skill id is read at the click, so a cell that was given another row opens the skill it
    // shows now.
    this.viewNode.Block.onClick(() => ViewManager.Inst().OpenView(SkillInfoView, this.GetData().skill_id));
  }

  override SetData(skill: PetSkillRow): void {
    super.SetData(skill);
    const { SkillCell, TxtName, GpLock } = this.viewNode;
    const isActive = isSkillOwned(skill.skill_id);
    SkillCell.SetData(skill.skill_id);
    // An owned skill shows the name of its book's item; any other shows the locked text, with
    // GpLock over it.
    if (isActive) UH.SetText(TxtName, Item.QuaNameOL(skill.skill_item_id, 2));
    else UH.SetText(TxtName, Language.Pet.lock, COLORS.Yellow2);
    GpLock.visible = !isActive;
  }
}

/** All skills that pets can learn. */
@registView
export class PetSkillMapView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetSkill',
    ViewName: 'PetSkillMapView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TabPetSkill', ExtendsClass: TabPetSkill },
    { ResName: 'PetSkillMapCell', ExtendsClass: PetSkillMapCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TabList: child<UIList>(),
    List: child<UIList>(),
  };

  override InitData(): void {
    const { Board, TabList, List } = this.viewNode;
    Board.SetData(new BoardData(this));
    // List is filled nowhere but in this callback. The tab's position is passed on as the page
    // number, so the order of the tab texts must agree with the pages that pageSkills knows.
    TabList.SetData(Language.Pet.PetSkillMap.tab, () => List.SetData(pageSkills(TabList.selectedIndex)));
  }
}

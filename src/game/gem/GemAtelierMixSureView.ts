/*
 * Shows the gem that is to rise beside the one it becomes, and sends the request to merge three
 * gems once the player confirms. The three entries come from the caller and their order matters:
 * the first fills Item1, decides the result in Item2 and leads the request. The request passes
 * through askGems, and the button closes the view only if that returns a true value.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import type { GemEntry } from './gemLists';

class GemAtelierMixItem extends BaseItem<number> {
  override viewNode = { ItemCall: child<ItemCell>(), Name: child<UIText>() };

  override SetData(item_id: number): void {
    super.SetData(item_id);
    this.viewNode.ItemCall.SetData(Item.Create({ item_id }, { is_click: false }));
    UH.SetText(this.viewNode.Name, Item.GetName(item_id));
  }
}

/** Asks before three gems become one; it is opened with them, the one that rises first. */
@registView
export class GemAtelierMixSureView extends BaseView<readonly GemEntry[]> {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierMixSure',
    ViewName: 'GemAtelierMixSureView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'MixItem', ExtendsClass: GemAtelierMixItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    button: child<UIButton>(),
    Item1: child<GemAtelierMixItem>(),
    Item2: child<GemAtelierMixItem>(),
  };

  override InitData(gems: readonly GemEntry[]): void {
    const { Board, button, Item1, Item2 } = this.viewNode;
    // Fewer than three entries don't fail here; a missing one becomes id 0.
    const [first = 0, second = 0, third = 0] = gems.map(({ item_id }) => item_id);
    Board.SetData(new BoardData(this, Language.GemAtelier.MixTitle));
    Item1.SetData(first);
    // The result is read from the gem table's `up` field. If the table isn't loaded, or holds no
    // row for the gem, the id is 0.
    Item2.SetData(Cfg.CfgGemData?.[first]?.up ?? 0);
    const send = () => GemAtelierCtrl.Inst().SendCSGemReq(GEM_ATELIER_REQ_TYPE.COMPOSE, first, second, third);
    button.onClick(() => {
      // A false value leaves the view open without a sound, so the player can tap again.
      if (!askGems([first, second, third], send)) return;
      AudioManager.Inst()?.Play(AudioTag.ShengJi);
      this.closeView();
    });
  }
}

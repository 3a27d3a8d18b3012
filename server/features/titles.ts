import { Cfg } from '#config/tables/index';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { bagListeners, itemNum, items, itemUses } from './bag';
import { role, sendRole } from './role';
import { attributeSources, sendAttributes } from './roleGrowth';

/** Titles are worn, not used up. */
itemUses.set(ITEM_BIG_TYPE.TITLE_ITEM, (player, id) => {
  if (itemNum(player, id) === 0) return;
  role.of(player).title = id;
  sendRole(player);
});

// Each title that the player holds makes the role stronger, worn or not; a second copy adds nothing.
attributeSources.push((player) =>
  [...items(player)].flatMap(([id, num]) => (num > 0 ? (Cfg.CfgTitleItemData![id]?.title_att ?? []) : [])),
);
bagListeners.push((player, id) => {
  if (Cfg.CfgTitleItemData![id] !== undefined) sendAttributes(player);
});

/*
 * Keeps a player's spirits: which are owned, which are worn in which slot, and how many draws
 * remain until an SSR is certain. Requests come in through one handler and lead to drawing,
 * wearing or growing, and tell reports the result. Drawn spirits take the way through addItems and
 * the item store registered here, which adds them to the owned ones or turns them into souls. Worn
 * spirits feed the attribute and battle sources, so a change to a slot, level, star or skill is
 * followed by sendAttributes.
 */
import { addedBySpirit } from '#config/helpers/fieldBonus';
import type { ItemAmount } from '#config/tables/cells';
import type { LingShiSkillRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import type { FieldBonus } from '#framework/hooks';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { LingShiConfig, ReqType, SendType } from '#game/spirits/LingShiConfig';
import { PB_CSLingShiReq, PB_SCLingShiInfo, PB_SCLingShiNode } from '#proto';
import { battleSources } from '../battle/Fighter';
import { draw } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { advertRewards } from './adverts';
import { addItems, itemNum, itemStores, pay } from './bag';
import { attributesOf, wornEquip } from './equip';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  NotOwned = 100,
  HighestSkill = 209,
}

/** Within so many draws one brings an SSR spirit. */
const drawsToCertainty = 100;
const ssr = 2;

const newSpirit = (lingshiId: number, getTime: number, level = 1) =>
  PB_SCLingShiNode.create({ lingshiId, level, skillLevel: 1, getTime });

/**
 * The worn list has a fixed length with 0 for an empty slot; put relies on that length to check
 * slot numbers.
 */
const spirits = new PlayerState('spirits', ({ now }) => ({
  // A new account has a few, one of them about to get its first star.
  owned: new Map(
    [newSpirit(80001, now(), 20), newSpirit(80002, now(), 5), newSpirit(80004, now())].map((one) => [
      one.lingshiId,
      one,
    ]),
  ),
  worn: new Array<number>(LingShiConfig.LING_SHI_WEAR_MAX).fill(0),
  left: drawsToCertainty,
}));

/**
 * The list carries just the spirits that the message is about, while the slots and the remaining
 * draws go out in full each time.
 */
function tell(player: Player, sendType: SendType, lingshiList: PB_SCLingShiNode[] = []): void {
  const { worn, left } = spirits.of(player);
  player.send(PB_SCLingShiInfo.create({ sendType, lingshiList, wearId: worn, baodi: left }));
}

// ---- growing

/** The costs, with another material in place of what is missing. */
function replaced(player: Player, costs: readonly ItemAmount[], standIn: number): ItemAmount[] {
  return costs.flatMap(({ item_id, num }) => {
    const own = Math.min(num, itemNum(player, item_id));
    const rest = num - own;
    // What nothing can replace is asked for as it is, so that the player is told of it.
    if (rest > itemNum(player, standIn)) return [{ item_id, num }];
    return [
      { item_id, num: own },
      { item_id: standIn, num: rest },
    ];
  });
}

/** A star is taken together with the level at which it is due. */
function rise(player: Player, spirit: PB_SCLingShiNode, isStar: boolean): void {
  const { lingshi_up, lingshi_star_up, other } = Cfg.CfgLingShiData!;
  const { lingshiId: id, level } = spirit;
  // There must be a row for the spirit's present level, because its costs are those of leaving
  // that level.
  const row = lingshi_up.find((up) => up.id === id && up.level === level)!;
  const star = lingshi_star_up.find((up) => up.id === id && up.level === level);
  // A star row at the present level means that a star is due there, and a plain level request is
  // then ignored until the star is taken. If level 20 has such a row, the star request sets the
  // star and moves the spirit to 21. At the last level the star is still given but the level
  // stays, and the star comparison below stops a second payment.
  const isLast = !lingshi_up.some((up) => up.id === id && up.level === level + 1);
  // At its highest a spirit has nothing to ask for.
  if (isStar !== (star !== undefined) || (star === undefined ? isLast : spirit.star >= star.star)) return;
  const { lv_item_id, star_item_id } = other[0]!;
  const costs = [
    { item_id: CommonId.Gold, num: row.up_exp },
    ...replaced(player, row.up_order, lv_item_id),
    ...replaced(player, star?.star_up ?? [], star_item_id),
  ];
  if (!pay(player, costs)) return;
  if (star !== undefined) spirit.star = star.star;
  if (!isLast) spirit.level++;
  tell(player, isStar ? SendType.star_up : SendType.level_up, [spirit]);
  sendAttributes(player);
}

/**
 * With by set to 1 this looks at the next skill level; undefined means that there is none.
 */
function skillOf({ lingshiId, skillLevel }: PB_SCLingShiNode, by = 0): LingShiSkillRow | undefined {
  return Cfg.CfgLingShiData!.lingshi_skill.find(
    (row) => row.id === lingshiId && row.skill_level === skillLevel + by,
  );
}

function raiseSkill(player: Player, spirit: PB_SCLingShiNode): void {
  // The next row only shows that a higher level exists; the price stands in the row of the present
  // level.
  if (skillOf(spirit, 1) === undefined) player.refuse(Refusal.HighestSkill);
  else if (pay(player, skillOf(spirit)!.up_skill)) {
    spirit.skillLevel++;
    tell(player, SendType.skill_up, [spirit]);
    sendAttributes(player);
  }
}

// ---- wearing

function put(player: Player, id: number, slot: number): void {
  const { worn } = spirits.of(player);
  // Slot numbers outside the fixed list are ignored without an answer.
  if (!(slot in worn)) return;
  const before = worn.indexOf(id);
  // A spirit sits in one slot at most, so it leaves its old place first. With 7 and 8 worn in the
  // first two slots, putting 7 into the second leaves 0 and 7; the displaced 8 is not moved to the
  // free slot. An id of 0 empties the slot.
  if (id !== 0 && before >= 0) worn[before] = 0;
  worn[slot] = id;
  tell(player, SendType.wearing);
  sendAttributes(player);
}

const wornBy = (player: Player): PB_SCLingShiNode[] => {
  const { owned, worn } = spirits.of(player);
  // Empty slots find no spirit and drop out, so positions in the result are not slot numbers.
  return worn.flatMap((id) => owned.get(id) ?? []);
};

// Each worn spirit adds its basic attributes and those of its level and star. The level and star
// rows may be missing and then add nothing, but the basic row must exist.
attributeSources.push((player) => {
  const { lingshi, lingshi_up, lingshi_star_up } = Cfg.CfgLingShiData!;
  return wornBy(player).flatMap(({ lingshiId: id, level, star }) => [
    ...lingshi.find((row) => row.id === id)!.up_att,
    ...(lingshi_up.find((row) => row.id === id && row.level === level)?.up_att ?? []),
    ...(lingshi_star_up.find((row) => row.id === id && row.star === star)?.up_att ?? []),
  ]);
});

/** What the first place's spirit does for pieces of its field. */
export function fieldBonus(player: Player): FieldBonus | undefined {
  const { owned, worn } = spirits.of(player);
  const spirit = owned.get(worn[0]!);
  if (spirit === undefined) return undefined;
  const { att_field } = Cfg.CfgLingShiData!.lingshi.find(({ id }) => id === spirit.lingshiId)!;
  return { field: att_field, attrs: skillOf(spirit)!.wuqi_att };
}

/** Each worn piece is strengthened by itself, as its window shows it. */
attributeSources.push((player) => {
  const spirit = fieldBonus(player);
  return [...wornEquip(player).values()].flatMap((piece) =>
    addedBySpirit(spirit, piece.scrollEqBuff, attributesOf(piece)),
  );
});

battleSources.spirits.push((player) =>
  wornBy(player).map((spirit) => {
    // A text with "250%" gives a strength of 250, and one without a percentage gives 100.
    const { skill_seq, skill_txt } = skillOf(spirit)!;
    // The skill's text promises its strength.
    return { skillId: skill_seq, strength: Number(/(\d+)%/.exec(skill_txt)?.[1] ?? 100) };
  }),
);

// ---- drawing

/** A spirit joins the player, or turns into its soul when it is there already. */
itemStores.set(ITEM_BIG_TYPE.LingShi, (player, id, num) => {
  const { owned } = spirits.of(player);
  const isNew = !owned.has(id);
  if (isNew) {
    const spirit = newSpirit(id, player.now());
    owned.set(id, spirit);
    tell(player, SendType.draw, [spirit]);
  }
  // Of 3 copies of a new spirit one becomes the spirit and 2 become souls; if it was owned before,
  // all 3 do. The soul rows are copied in the next step so that the shared table keeps its
  // amounts.
  const count = isNew ? num - 1 : num;
  const souls = Cfg.CfgLingShiItemData![id]!.reward_tran.map((soul) => ({ ...soul, num: soul.num * count }));
  addItems(player, souls, GET_TYPE.PUT_REASON_NO_NOTICE);
});

function drawOne(player: Player): ItemAmount {
  const state = spirits.of(player);
  const { lingshi, rate_show } = Cfg.CfgLingShiData!;
  const isSsr = (id: number) => lingshi.find((row) => row.id === id)?.color === ssr;
  // Counting down comes before choosing the pool. After 99 draws without an SSR, left is 1, the
  // next draw makes it 0 and just SSR rewards remain to draw from. An SSR that comes earlier
  // starts the count at 100 again.
  state.left--;
  const pool = state.left > 0 ? rate_show : rate_show.filter(({ reward }) => isSsr(reward[0]!.item_id));
  const reward = draw(pool).reward[0]!;
  if (isSsr(reward.item_id)) state.left = drawsToCertainty;
  return reward;
}

function drawSpirits(player: Player, count: number): void {
  // All draws are made before the first reward is handed out, so the messages sent by the item
  // store already carry the final count.
  const rewards = Array.from({ length: count }, () => drawOne(player));
  addItems(player, rewards, GET_TYPE.PUT_REASON_LINGSHI_DRAW);
  // Sent even if no spirit was new, so that the remaining draws are up to date.
  tell(player, SendType.draw);
}

function buyDraws(player: Player, count: number): void {
  const { one_consume, ten_consume } = Cfg.CfgLingShiData!.other[0]!;
  // Counts other than 1 and 10 have no price and end without a draw. Otherwise the first
  // affordable choice is taken, or the first of all if none is, which leaves the answer to pay.
  const choices = count === 1 ? one_consume : count === 10 ? ten_consume : [];
  const cost = choices.find(({ item_id, num }) => itemNum(player, item_id) >= num) ?? choices[0];
  if (cost !== undefined && pay(player, [cost])) drawSpirits(player, count);
}

advertRewards.set(AdType.lingshi_draw, (player) => drawSpirits(player, 1));

/** Spirits are called, grown and worn. */
export const spiritsFeature: Feature = {
  name: 'spirits',
  handlers: [
    on(PB_CSLingShiReq, (player, { opType, param: [first = 0, slot = 0] }) => {
      // For a draw the first parameter is a count and for taking off it is a slot, so both are
      // handled before it is looked up as a spirit id.
      if (opType === ReqType.draw) buyDraws(player, first);
      else if (opType === ReqType.take_off) put(player, 0, first);
      else {
        const spirit = spirits.of(player).owned.get(first);
        if (spirit === undefined) player.refuse(Refusal.NotOwned);
        else if (opType === ReqType.wearing) put(player, first, slot);
        else if (opType === ReqType.skill_up) raiseSkill(player, spirit);
        else if (opType === ReqType.level_up || opType === ReqType.star_up)
          rise(player, spirit, opType === ReqType.star_up);
      }
    }),
  ],
  onLogin(player) {
    tell(player, SendType.init, [...spirits.of(player).owned.values()]);
  },
};

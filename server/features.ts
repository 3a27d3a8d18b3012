import type { Feature } from './Feature';
import { activityFeature } from './features/activity';
import { advertsFeature } from './features/adverts';
import { affordPresentFeature } from './features/affordPresent';
import { angelFeature } from './features/angel';
import { arenaFeature } from './features/arena';
import { artifactsFeature } from './features/artifacts';
import { attributeBossesFeature } from './features/attributeBosses';
import { bagFeature } from './features/bag';
import { blocksFeature } from './features/blocks';
import { boxFeature } from './features/box';
import { carnivalFeature } from './features/carnival';
import { chatFeature } from './features/chat';
import { chiefsFeature } from './features/chiefs';
import { clothShopFeature } from './features/clothShop';
import { commandsFeature } from './features/commands';
import { continuePresentFeature } from './features/continuePresent';
import { coresFeature } from './features/cores';
import { diggingFeature } from './features/digging';
import { diggingGrowthFeature } from './features/diggingGrowth';
import { enchantFeature } from './features/enchant';
import { equipFeature } from './features/equip';
import { equipBagFeature } from './features/equipBag';
import { escortFeature } from './features/escort';
import { exclusiveGiftFeature } from './features/exclusiveGift';
import { fashionFeature } from './features/fashion';
import { festivalsFeature } from './features/festivals';
import { firstChargeFeature } from './features/firstCharge';
import { foreverCardFeature } from './features/foreverCard';
import { funcRewardFeature } from './features/funcReward';
import { fundsFeature } from './features/funds';
import { gemsFeature } from './features/gems';
import { guildFeature } from './features/guild';
import { guMoTowerFeature } from './features/guMoTower';
import { helpFeature } from './features/help';
import { hongBaoFeature } from './features/hongBao';
import { inscriptionsFeature } from './features/inscriptions';
import { inscriptionTowerFeature } from './features/inscriptionTower';
import { integralTurntableFeature } from './features/integralTurntable';
import { inviteFriendFeature } from './features/inviteFriend';
import { itemRecyclingFeature } from './features/itemRecycling';
import { knightCardFeature } from './features/knightCard';
import { mailFeature } from './features/mail';
import { marketShopFeature } from './features/marketShop';
import { monthlyCardFeature } from './features/monthlyCard';
import { mountFeature } from './features/mount';
import { mysteryShopFeature } from './features/mysteryShop';
import { newServerRaceFeature } from './features/newServerRace';
import { noticesFeature } from './features/notices';
import { onlineTimeFeature } from './features/onlineTime';
import { otherRoleFeature } from './features/otherRole';
import { packsFeature } from './features/packs';
import { peakArenaFeature } from './features/peakArena';
import { pelletFeature } from './features/pellet';
import { periodRewardsFeature } from './features/periodRewards';
import { petGemsFeature } from './features/petGems';
import { petsFeature } from './features/pets';
import { petTrialFeature } from './features/petTrial';
import { privilegeFeature } from './features/privilege';
import { rankFeature } from './features/rank';
import { realmFeature } from './features/realm';
import { rechargeFeature } from './features/recharge';
import { rechargeTiersFeature } from './features/rechargeTiers';
import { roleFeature } from './features/role';
import { shopFeature } from './features/shop';
import { shouChongDingZhiFeature } from './features/shouChongDingZhi';
import { spiritsFeature } from './features/spirits';
import { stagesFeature } from './features/stages';
import { starMapFeature } from './features/starMap';
import { taskFeature } from './features/task';
import { territoryFeature } from './features/territory';
import { tianXuanFeature } from './features/tianXuan';
import { treasureWheelFeature } from './features/treasureWheel';
import { trialTowerFeature } from './features/trialTower';
import { vipFeature } from './features/vip';
import { warOrderFeature } from './features/warOrder';
import { weekLianChongFeature } from './features/weekLianChong';
import { welfareCoinsFeature } from './features/welfareCoins';

// These take part in what other features serve, and handle no messages of their own.
import './features/artifactEvent';
import './features/boxManor';
import './features/bundles';
import './features/caveLoot';
import './features/commodityGuild';
import './features/dailyGift';
import './features/fuliTurntable';
import './features/luckyGift';
import './features/petGrowth';
import './features/petSkins';
import './features/titles';
import './features/todayShare';
import './features/weekHaoLi';

/** What the game servers offer, in the order in which a player who logs in is told of it. */
export const features: readonly Feature[] = [
  // What can still be claimed is settled before anything begins anew.
  periodRewardsFeature,
  onlineTimeFeature,
  roleFeature,
  bagFeature,
  equipFeature,
  equipBagFeature,
  enchantFeature,
  boxFeature,
  blocksFeature,
  shopFeature,
  clothShopFeature,
  mysteryShopFeature,
  itemRecyclingFeature,
  advertsFeature,
  rechargeFeature,
  rechargeTiersFeature,
  continuePresentFeature,
  affordPresentFeature,
  activityFeature,
  shouChongDingZhiFeature,
  foreverCardFeature,
  monthlyCardFeature,
  firstChargeFeature,
  exclusiveGiftFeature,
  welfareCoinsFeature,
  integralTurntableFeature,
  tianXuanFeature,
  packsFeature,
  weekLianChongFeature,
  stagesFeature,
  taskFeature,
  mailFeature,
  knightCardFeature,
  fundsFeature,
  privilegeFeature,
  vipFeature,
  warOrderFeature,
  mountFeature,
  gemsFeature,
  coresFeature,
  artifactsFeature,
  angelFeature,
  starMapFeature,
  fashionFeature,
  spiritsFeature,
  otherRoleFeature,
  rankFeature,
  funcRewardFeature,
  realmFeature,
  pelletFeature,
  petGemsFeature,
  petsFeature,
  petTrialFeature,
  chiefsFeature,
  attributeBossesFeature,
  treasureWheelFeature,
  // A race in climbing ends before the next climb begins.
  newServerRaceFeature,
  trialTowerFeature,
  territoryFeature,
  guMoTowerFeature,
  arenaFeature,
  peakArenaFeature,
  escortFeature,
  diggingFeature,
  diggingGrowthFeature,
  inscriptionsFeature,
  inscriptionTowerFeature,
  chatFeature,
  helpFeature,
  guildFeature,
  inviteFriendFeature,
  hongBaoFeature,
  festivalsFeature,
  carnivalFeature,
  marketShopFeature,
  commandsFeature,
  noticesFeature,
];

import { AdType } from '#framework/enums/AdType';
import { openFeature } from '#game/unlocks/openFeature';
import { InscriptionCtrl } from './InscriptionCtrl';
import { RUNE_REQ_TYPE } from './RUNE_REQ_TYPE';
import { GetBoxDrawRateShow, towerPrices } from './tower/towerRows';

/** The three boxes with inscriptions: the first one is free for an advert a day. */
export function openInscriptionBox(): void {
  const { price1 = [], price2 = [], price3 = [] } = towerPrices() ?? {};
  openFeature('BoxDrawView', {
    ad_type: AdType.inscription_tower_draw,
    price: [price1, price2, price3],
    draw_func: (box: number) => InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.RUNE_BOX, box),
    rate_func: GetBoxDrawRateShow,
  });
}

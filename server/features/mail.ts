import { GET_TYPE } from '#game/main/bag/GET_TYPE';
import { MailSeqType } from '#game/role/MailType';
import { PB_CSMailReq, PB_SCRoleMailInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';

/** What the welcome letter brings: boxes to begin with, and some money. */
const letterGift = [
  { item_id: 40004, num: 50 },
  { item_id: 40000, num: 1000 },
  { item_id: 40001, num: 200 },
];

const letter = new PlayerState('letter', () => ({ isFetched: false }));

function sendLetter(player: Player): void {
  player.send(PB_SCRoleMailInfo.create({ roleMailIsFetch: letter.of(player).isFetched }));
}

/** By what the request asks for. */
const requests = new Map<MailSeqType, (player: Player, request: PB_CSMailReq) => void>([
  [
    MailSeqType.FetchRoleMail,
    (player) => {
      const state = letter.of(player);
      if (!state.isFetched) {
        state.isFetched = true;
        addItems(player, letterGift, GET_TYPE.PUT_REASON_ROLE_MAIL);
      }
      sendLetter(player);
    },
  ],
]);

export const mailFeature: Feature = {
  name: 'mail',
  handlers: [on(PB_CSMailReq, (player, request) => requests.get(request.type)?.(player, request))],
  onLogin: sendLetter,
};

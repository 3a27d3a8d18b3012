import { NoticeTimeType } from '#game/notices/NoticeTimeType';
import { PB_CSNoticeTimeReq, PB_SCNoticeTimeRet } from '#proto';
import { type Feature, on } from '../Feature';
import { PlayerState } from '../Player';

/** Up to when the player has seen the notices; unknown for a role that has just begun. */
const marks = new PlayerState('notices', () => ({ seen: undefined as number | undefined }));

export const noticesFeature: Feature = {
  name: 'notices',
  handlers: [
    on(PB_CSNoticeTimeReq, (player, { type, param }) => {
      if (type === NoticeTimeType.Seen) marks.of(player).seen = param;
    }),
  ],
  /** A new role has a letter and a tutorial to read; who comes back hears what is new. */
  onLogin(player) {
    const mark = marks.of(player);
    if (mark.seen === undefined) mark.seen = 0;
    else player.send(PB_SCNoticeTimeRet.create({ noticeTime: mark.seen }));
  },
};

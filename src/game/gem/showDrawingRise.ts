import type { AttChangeData } from '#config/helpers/AttrEntry';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { ViewManager } from '#ui/ViewManager';
import { GetGemDetail } from './drawings';
import { attrsBelow, GetGemCfgDrawing } from './gemTables';

/** What the window of a drawing's rise is opened with. */
export interface DrawingRise {
  item_id: number;
  name: string;
  /** After the rise. */
  a_color: number;
  a_level: number;
  /** Before it. */
  b_color: number;
  b_level: number;
  attrList: readonly AttChangeData[];
}

/** Celebrates that a drawing was completed, and leaves the place where its gems were laid. */
export function showDrawingRise(drawingId: number, from: number): void {
  const { item_id, name, level } = GetGemDetail(drawingId);
  const done = GetGemCfgDrawing(drawingId, from);
  const given = attrsBelow(drawingId, from);
  const attrList = (done?.gem_drawing ?? []).map(({ type, add }) => {
    const cur_num = given.find((attr) => attr.type === type)?.add ?? 0;
    return { type, cur_num, next_num: cur_num + add };
  });
  PublicPopupCtrl.Inst().Center(Format(Language.GemAtelier.DrawUpDateSuccess, level));
  ViewManager.Inst().CloseView('GemAtelierInsetView');
  AudioManager.Inst()?.Play(AudioTag.ShengJi);
  tellAttrs(
    attrList.map(({ type, cur_num, next_num }) => ({ type, add: next_num - cur_num })),
    true,
  );
  const a_color = done?.color ?? 0;
  const rise: DrawingRise = {
    item_id,
    name,
    a_color,
    a_level: level,
    b_color: GetGemCfgDrawing(drawingId, from - 1)?.color ?? a_color,
    b_level: level - 1,
    attrList,
  };
  ViewManager.Inst().OpenView('GemAtelierPicUpView', rise);
}

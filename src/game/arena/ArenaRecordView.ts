/*
 * Lists past fights with their outcome, age and score, and lets the player strike back after a
 * lost defence. The reports are asked for on each opening; their arrival, like a change in the
 * bag, runs `flush`, which fills ticket count and list. Each cell sorts its report with
 * `recordKind`, and that kind decides text, colour and whether the revenge button shows. A click
 * on the button builds an opponent from the report and sends the challenge through `ArenaData`.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { RichTextImg } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { PB_ArenaReport } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaCtrl } from './ArenaCtrl';
import { ArenaData, type ArenaRecord } from './ArenaData';
import { ArenaEqualData } from './ArenaEqualData';

/** How a fight went; the texts of records follow this order. */
export enum RecordKind {
  AttackWon = 0,
  AttackLost = 1,
  DefenceWon = 2,
  DefenceLost = 3,
  Avenged = 4,
}

/**
 * For the player's own attacks `isWin` alone decides. A defence that was not won is split by the
 * sign of its score: -12 gives `DefenceLost`, while 0 or more gives `Avenged`. The order of the
 * tests matters, since the score is looked at only after attacks and won defences are out of the
 * way.
 */
export function recordKind({ isAttack, isWin, score }: PB_ArenaReport): RecordKind {
  if (isAttack === 1) return isWin === 1 ? RecordKind.AttackWon : RecordKind.AttackLost;
  if (isWin === 1) return RecordKind.DefenceWon;
  return score < 0 ? RecordKind.DefenceLost : RecordKind.Avenged;
}

/** Minutes, rounded up; more than an hour has its hours in front. */
export function recordAge(time: number): string {
  // Both times are in seconds. A fight 61 seconds ago counts as 2 minutes, and one that lies ahead
  // of the server clock counts as 0 instead of a negative age.
  const minutes = Math.max(0, Math.ceil((gameClock.server - time) / 60));
  const { hour_before, min_before } = Language.Arena;
  // Exactly 60 minutes still reads as minutes. A fight 3700 seconds ago rounds up to 62 minutes
  // and reads as 1 hour and 2 minutes.
  if (minutes <= 60) return minutes + min_before;
  return `${Math.floor(minutes / 60)}${hour_before}${minutes % 60}${min_before}`;
}

class ArenaRecordCell extends BaseItem<ArenaRecord> {
  override viewNode = {
    TxtName: child<UIText>(),
    TxtLv: child<UIText>(),
    TxtTime: child<UIText>(),
    BtnRevenge: child<UIButton>(),
    Head: child<AvatarCell>(),
    TxtResult2: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnRevenge.onClick(this.onClickRevenge, this);
  }

  override SetData(record: ArenaRecord): void {
    super.SetData(record);
    const { TxtName, TxtLv, TxtTime, BtnRevenge, Head, TxtResult2 } = this.viewNode;
    const { targetInfo, score, time } = record.info;
    const { name, level = 0, headPicId } = targetInfo ?? {};
    const kind = recordKind(record.info);
    // Only the two losses are red; an avenged defence is green like the victories.
    const isBad = kind === RecordKind.AttackLost || kind === RecordKind.DefenceLost;
    const trophy = RichTextImg('ArenaRecord', 'JingJiChang_0002_JiangBei');
    UH.SetText(TxtName, DataHelper.BytesToString(name));
    UH.SetText(TxtLv, `Lv.${level}`);
    UH.SetText(TxtTime, recordAge(time));
    // The kind is the index into the texts, so `result_desc` needs an entry for each member of
    // `RecordKind`.
    UH.SetText(
      TxtResult2,
      Format(Language.Arena.result_desc[kind]!, trophy, score),
      isBad ? COLORS.Red5 : COLORS.Green3,
    );
    Head.SetData({ headPicId, level });
    // A defence that counts as avenged has another kind, so its button is gone and it offers no
    // second revenge.
    BtnRevenge.visible = kind === RecordKind.DefenceLost;
  }

  private onClickRevenge(): void {
    const { info, index } = this.GetData();
    if (info.targetInfo == null) return;
    // The index is that of the record, not a place among the opponents on offer, and the score is
    // the opponent's own, not the points this fight moved. Rank 0 stands for not ranked, as the
    // report is not asked for a rank.
    const opponent = ArenaEqualData.ofPlayer(info.targetInfo, info.targetScore, 0, index);
    ArenaData.Inst().sendChallenge(opponent, ARENA_OP_TYPE.REVEBGE);
  }
}

/** The player's last fights; lost defences can be avenged. */
@registView
export class ArenaRecordView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ArenaRecord',
    ViewName: 'ArenaRecordView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [{ ResName: 'ArenaRecordCell', ExtendsClass: ArenaRecordCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnAdd: child<UIButton>(),
    TxtNum: child<UIText>(),
    IconCost: child<UILoader>(),
    List: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnAdd, IconCost } = this.viewNode;
    const data = ArenaData.Inst();
    Board.SetData(new BoardData(this));
    UH.SetIcon(IconCost, Item.GetIconId(data.GetChallengeCostId()), ICON_TYPE.ITEM);
    BtnAdd.onClick(() => openFeature(Mod.Shop.View));
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    this.AddSmartDataCare(data.result_info, () => this.flush(), 'arena_report');
    // Asked on each opening, even when records are already held, since defences happen without the
    // player. The held ones are shown by the `flush` below in the meantime.
    this.AskWhileOpen(() => ArenaCtrl.Inst().SendArenaReq(ARENA_OP_TYPE.REPORT));
    this.flush();
  }

  /** How an avenging fight ends shows when the fight does. */
  private flush(): void {
    if (BattleCtrl.Inst().check(this, () => this.flush())) return;
    UH.SetText(this.viewNode.TxtNum, ArenaData.Inst().GetFightTimes());
    // Until the first report has come there is no list, and an empty one is shown.
    this.viewNode.List.SetData(ArenaData.Inst().GetRecordList() ?? []);
  }
}

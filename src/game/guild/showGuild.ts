import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import type { AvatarGuildCell } from '#game/widgets/AvatarGuildCell';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCGuildNode } from '#proto';
import { UH } from '#ui/UH';
import { GuildData } from './GuildData';

interface GuildFields {
  NameShow: UIText;
  IdShow: UIText;
  NumShow: UIText;
  AvatarShow: AvatarGuildCell;
}

type Guild = Pick<PB_SCGuildNode, 'guildId' | 'guildName' | 'guildIcon' | 'guildMemberNum'>;

/** Which guild it is, and whether it has room. */
export function showGuild({ NameShow, IdShow, NumShow, AvatarShow }: GuildFields, guild: Guild): void {
  const { guildId, guildName, guildIcon, guildMemberNum } = guild;
  const most = GuildData.Inst().CfgOtherGuildPopNum();
  const color = guildMemberNum < most ? COLORSTR.Green1 : COLORSTR.Red1;
  UH.SetText(NameShow, Format(Language.Guild.NameShow, DataHelper.BytesToString(guildName)));
  UH.SetText(IdShow, Format(Language.Guild.IdShow, guildId));
  UH.SetText(NumShow, Format(Language.Guild.NumShow, guildMemberNum, most, color));
  AvatarShow.SetData({ headIconId: guildIcon });
}

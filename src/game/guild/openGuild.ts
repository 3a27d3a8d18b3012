import { ViewManager } from '#ui/ViewManager';
import { GuildData } from './GuildData';

/** Opens the player's guild at the key's tab, or the guilds that can be joined. */
export function openGuild(modKey: number): void {
  if (GuildData.Inst().IsInGuild()) ViewManager.Inst().OpenTab('GuildView', modKey);
  else ViewManager.Inst().OpenTab('GuildJoinView', modKey);
}

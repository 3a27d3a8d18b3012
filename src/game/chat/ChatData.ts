import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { DataBase } from '#framework/DataBase';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { HelpInfo } from '#game/assist/HelpInfo';
import type { PB_RoleInfo, PB_SCChatList, PB_SCChatRet } from '#proto';
import { ChatType } from './ChatType';

export enum ChatMessageType {
  CONTENT = 0,
  /** An invitation to help, shown as a card. */
  HELP = 1,
}

export interface ChatMessageData {
  showType: ChatMessageType;
  roleInfo: PB_RoleInfo | null | undefined;
  text: string;
  /** Of cards only. */
  helpInfo?: HelpInfo;
}

export class ChatFlushData {
  /** Grows with every message of the chat. */
  @smartdata flush = 0;
  /** Off while the chat's window is open. */
  @smartdata is_show_chat = true;
}

/** What a line holds that is an invitation: its kind and two numbers, joined by ";". */
const invitation = /\{invite_help;([^}]+)\}/;
const previewLines = 2;

/** The lines of each channel, as long as the program runs on one server. */
export class ChatData extends DataBase {
  readonly flush_data = CreateSMD(ChatFlushData);
  readonly chat_list = new Map<ChatType, ChatMessageData[]>();
  /** The channel in which somebody has spoken last. */
  new_type = ChatType.BenFu;

  SetSCChatRet({ type, isNew, chatList }: PB_SCChatRet): void {
    const before = isNew ? this.GetChatListByType(type) : [];
    this.chat_list.set(type, [...before, ...chatList.map((line) => this.ParseContent(line))]);
    if (isNew) this.new_type = type;
    this.change();
  }

  ParseContent({ roleInfo, text: bytes }: PB_SCChatList): ChatMessageData {
    const text = DataHelper.BytesToString(bytes);
    const [, numbers] = invitation.exec(text) ?? [];
    if (numbers === undefined) return { showType: ChatMessageType.CONTENT, roleInfo, text };
    const [help_type, param1, param2] = numbers.split(';');
    const helpInfo = {
      role_id: roleInfo?.roleId ?? 0,
      help_type: Number.parseInt(help_type ?? '', 10),
      param1: Number.parseInt(param1 ?? '', 10),
      param2: Number.parseInt(param2 ?? '', 10),
    };
    return { showType: ChatMessageType.HELP, roleInfo, text: Language.Chat.Help, helpInfo };
  }

  GetChatListByType(type: ChatType): readonly ChatMessageData[] {
    return this.chat_list.get(type) ?? [];
  }

  /** What the main screen shows of the chat. */
  GetNewTwo(): ChatMessageData[] {
    const newest = this.GetChatListByType(this.new_type);
    const list = newest.length > 0 ? newest : this.GetChatListByType(ChatType.BenFu);
    return list.slice(-previewLines);
  }

  /** Whether the main screen shows the chat. */
  IsShowEnter(): boolean {
    return hooks.isFunctionOpen(Mod.Chat.View).isOpen && this.flush_data.is_show_chat;
  }

  set ShowStatus(isShown: boolean) {
    this.flush_data.is_show_chat = isShown;
  }

  /** Another server's players talk about other things. */
  override onSwitch(): void {
    this.chat_list.clear();
    this.new_type = ChatType.BenFu;
    this.change();
  }

  private change(): void {
    this.flush_data.flush++;
  }
}

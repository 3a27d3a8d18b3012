import { DataHelper } from '#config/helpers/DataHelper';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ChatData, type ChatMessageData } from './ChatData';

/** The last lines of the chat on the main screen. A tap opens the chat, which hides them. */
export class ChatSimpleItem extends BaseItem {
  override viewNode = { Block: child<UIObject>(), ListContent: child<UIList>() };
  private readonly handleCollector = HandleCollector.Create();

  override onConstruct(): void {
    super.onConstruct();
    const data = ChatData.Inst();
    const showLines = () => this.viewNode.ListContent.SetData(data.GetNewTwo());
    const showOrHide = () => {
      this.visible = data.IsShowEnter();
    };
    this.viewNode.Block.onClick(() => openFeature('ChatView'));
    this.handleCollector.Add(SMDHandle.Create(data.flush_data, showLines, 'flush'));
    this.handleCollector.Add(SMDHandle.Create(data.flush_data, showOrHide, 'is_show_chat'));
    showLines();
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}

export class ChatSimpletContentCell extends BaseItem<ChatMessageData> {
  override viewNode = { title: child<UIText>() };

  override SetData(line: ChatMessageData): void {
    super.SetData(line);
    UH.SetText(this.viewNode.title, preview(line));
  }
}

/** In widths of a Latin letter; a Chinese character has two. */
const longestPreview = 18;

/** Who said what, as much of it as there is room for. */
export function preview({ roleInfo, text }: ChatMessageData): string {
  let shown = '';
  let width = 0;
  for (const character of `${DataHelper.BytesToString(roleInfo?.name)}:${text}`) {
    shown += character;
    for (const unit of character.split('')) width += unit.charCodeAt(0) > 255 ? 2 : 1;
    if (width >= longestPreview) return `${shown}...`;
  }
  return shown;
}

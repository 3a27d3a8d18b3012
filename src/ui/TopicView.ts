import { BaseView } from './BaseView';

/** A window about one thing at a time. Opened again, also while it still loads, it turns to the new one. */
export abstract class TopicView<Topic> extends BaseView<Topic> {
  protected topic!: Topic;
  private next: Topic | undefined;

  protected abstract show(topic: Topic): void;

  override InitData(topic: Topic): void {
    this.turnTo(this.next ?? topic);
    this.next = undefined;
  }

  override TakeMore(topic: Topic): void {
    if (this.isFilled) this.turnTo(topic);
    else this.next = topic;
  }

  private turnTo(topic: Topic): void {
    this.topic = topic;
    this.show(topic);
  }
}

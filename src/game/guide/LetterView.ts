import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { hooks } from '#framework/hooks';
import { ObjectPool } from '#framework/ObjectPool';
import { clock, type TimerId } from '#platform/clock';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuideCtrl } from './GuideCtrl';
import { GuideTypeToId } from './GuideTypeToId';
import { LetterCtrl } from './LetterCtrl';

/** The text's row in the list of texts. */
const letterText = 30;
/** How long the kingdom has waited for a hero, as its story tells; nothing counts these days. */
const daysWaited = { least: 365, span: 634 };
const daysColor = 'DC8A1F';
/** Where the paper lies, with y upwards. */
const place = [400, -750] as const;
/** Milliseconds in which the gift is asked for once. */
const askPause = 3000;

/** Welcomes a new role with a letter and a gift. It stays until the gift has arrived. */
@registView
export class LetterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Letter',
    ViewName: 'LetterView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Desc: child<UIText>(),
    BtnConfirm: child<UIObject>(),
    BtnMail: child<UIObject>(),
  };
  private readonly spine = ObjectPool.Get(UISpineShow);
  private askTimer: TimerId | undefined;

  override InitUI(): void {
    this.spine.reInit(ResPath.Spine('huiguixin'), (node) => {
      node.setPosition(...place);
      this.view!.content.insertChild(node, 1);
    });
    this.spine.play({ loop: true });
    const text = Cfg.CfgLanguageData?.textdesc[letterText];
    if (text === undefined) return;
    const days = daysWaited.least + Math.round(Math.random() * daysWaited.span);
    UH.SetText(this.viewNode.Desc, Format(`${text.title}\n${text.desc}`, ColorStr(days, daysColor)));
  }

  override OpenCallBack(): void {
    this.view!.getTransition('OpenLetterAni')!.play(() => {
      this.viewNode.BtnConfirm.onClick(this.OnClickConfirm, this);
    });
  }

  private OnClickConfirm(): void {
    const { BtnConfirm, BtnMail } = this.viewNode;
    BtnConfirm.clearClick();
    this.spine.active = false;
    this.view!.getTransition('OpenMailAni')!.play(() => {
      hooks.guideAnchor('RoleMailButton', BtnMail);
      GuideCtrl.Inst().Start(GuideTypeToId.Letter);
      BtnMail.onClick(this.OnClickMail, this);
    });
  }

  private OnClickMail(): void {
    if (this.askTimer !== undefined) return;
    LetterCtrl.Inst().SendReq();
    this.askTimer = clock.setTimeout(() => {
      this.askTimer = undefined;
    }, askPause);
  }

  override CloseCallBack(): void {
    clock.clear(this.askTimer);
    hooks.guideAnchor('RoleMailButton', null);
    ObjectPool.Push(this.spine);
  }
}

/*
 * Takes the program from launch to the Game scene as a chain of callbacks. The query data comes
 * first: it is stored in PackageData before the hot-update check and the resource loading are
 * reached. A failed or unreadable answer leads back to the request after a pause, and the count of
 * remaining retries is the only state kept here. Running out of retries ends the chain, whereas a
 * failed resource load does not.
 */
import { Tip } from '#config/texts/shared';
import type { HttpCallback } from '#framework/net/HTTP';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { takeEarly } from '#launch/earlyQuery';
import { HotUpdate } from '#launch/HotUpdate';
import { PackageData } from '#launch/PackageData';
import { PreloadToolFuncs } from '#launch/PreloadToolFuncs';
import { Progress } from '#launch/Progress';
import { readQueryData } from '#launch/QueryData';
import { reportProgress } from '#launch/reportProgress';
import { loadScene } from '#launch/scenes';
import { clock } from '#platform/clock';
import { environment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { Component } from '#platform/scene/Component';
import { prompt, restart } from './prompt';
import { tellWaiting } from './showScene';

/** A host's own object for prompts, which some launch pages provide. */
interface MainAgent {
  wxModal(title: string, text: string, confirm: () => void, cancel: null, showCancel: boolean): void;
  exitMiniProgram(): void;
}

const unlimited = -1;
const retries = 5;
const retryPause = 2000;
const restartPatience = 5000;
const appleSystem = /^ios$/i;

/** The first scene: learns what this installation is, asks for the query data and gets the resources ready. */
export class Preload extends Component {
  private _reconnectTimes = retries;

  override start(): void {
    if (appleSystem.test(environment().system.name)) this._reconnectTimes = unlimited;
    PackageData.Inst().init();
    ChannelAgent.Inst().init();
    this.requestQueryData();
  }

  private requestQueryData(): void {
    const address = PackageData.Inst().query_url;
    console.log(address);
    const receive: HttpCallback<unknown> = (status, answer) => {
      // Status -1 skips the parsing. For other statuses readQueryData alone decides, so undefined
      // covers both a failed request and an unusable answer.
      const query = status === -1 ? undefined : readQueryData(answer);
      if (query === undefined) {
        this.retry();
        return;
      }
      PackageData.Inst().setQueryData(query);
      this.requestOnComplete();
    };
    // The callback is offered to the early query first; a request goes out from here only when
    // takeEarly does not accept it.
    if (!takeEarly(receive)) PreloadToolFuncs.HttpGetJson(address, receive);
  }

  /**
   * Starting from 5, five failures count down to 0 and the sixth gives up. The value -1 is neither
   * zero nor positive, so it passes both tests unchanged and the asking goes on without end.
   */
  private retry(): void {
    if (this._reconnectTimes === 0) {
      this.giveUp();
      return;
    }
    if (this._reconnectTimes > 0) this._reconnectTimes--;
    tellWaiting();
    clock.setTimeout(() => this.requestQueryData(), retryPause);
  }

  private giveUp(): void {
    const agent = readGlobal<MainAgent>('MainAgent');
    if (agent === undefined) prompt(Tip.connectError, restart);
    else agent.wxModal(Tip.tip, Tip.connectError, () => agent.exitMiniProgram(), null, false);
  }

  private requestOnComplete(): void {
    reportProgress(Progress.QueryDone);
    // The local bundle is tried only when there is a hot update, and only its success leads to the
    // restart.
    if (!PackageData.Inst().getHotUpdate() || !HotUpdate.loadLocBundle()) {
      this.loadBundle();
      return;
    }
    restart();
    // A host that can't restart the program goes on with the code that it has.
    clock.setTimeout(() => this.loadBundle(), restartPatience);
  }

  private loadBundle(): void {
    reportProgress(Progress.ResourcesBegin);
    const enter = () => {
      reportProgress(Progress.GameScene);
      loadScene('Game');
    };
    if (!PackageData.Inst().getHotUpdate()) {
      enter();
      return;
    }
    HotUpdate.loadResources((error) => {
      if (error !== null) {
        // The installed resources serve all the same.
        console.error('Load Resources Bundle ERROR:', error);
        reportProgress(Progress.ResourcesFailed);
      }
      enter();
    });
  }
}

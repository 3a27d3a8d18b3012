/*
 * Leads the program from its start to the game scene. The request for the query data ends either
 * in retry, which repeats it after a pause, or in requestOnComplete, which restarts the program or
 * goes on to loadBundle and the scene change. The only state kept here is the number of retries
 * left. PackageData is initialised first, because the request takes its address from there.
 */
import { Tip } from '#config/texts/shared';
import { clock } from '#platform/clock';
import { environment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { Component } from '#platform/scene/Component';
import { ChannelAgent } from '../host/ChannelAgent';
import { prompt, restart } from '../login/prompt';
import { HotUpdate } from './HotUpdate';
import { PackageData } from './PackageData';
import { PreloadToolFuncs } from './PreloadToolFuncs';
import { Progress } from './Progress';
import { readQueryData } from './QueryData';
import { reportProgress } from './reportProgress';
import { loadScene } from './scenes';

/** A host's own object for prompts, which some launch pages provide. */
interface MainAgent {
  wxModal(title: string, text: string, confirm: () => void, cancel: null, showCancel: boolean): void;
  exitMiniProgram(): void;
}

/**
 * Below zero, so that it meets neither test in `retry`: it is not used up and never counts as
 * spent.
 */
const unlimited = -1;
const retries = 5;
const retryPause = 2000;
const restartPatience = 5000;
const appleSystem = /^(ios|iphone os|cpu os)$/i;

/** The first scene: learns what this installation is, asks for the query data and gets the resources ready. */
export class Preload extends Component {
  private _reconnectTimes = retries;

  override start(): void {
    // The pattern must match the whole name, in any case: "iPhone OS" passes, "macOS" does not.
    if (appleSystem.test(environment().system.name)) this._reconnectTimes = unlimited;
    PackageData.Inst().init();
    ChannelAgent.Inst().init();
    this.requestQueryData();
  }

  private requestQueryData(): void {
    const address = PackageData.Inst().query_url;
    console.log(address);
    PreloadToolFuncs.HttpGetJson(address, (status, answer) => {
      // An answer that can't be read as query data is treated like a failed request.
      const query = status === -1 ? undefined : readQueryData(answer);
      if (query === undefined) {
        this.retry();
        return;
      }
      PackageData.Inst().setQueryData(query);
      this.requestOnComplete();
    });
  }

  private retry(): void {
    if (this._reconnectTimes === 0) {
      this.giveUp();
      return;
    }
    // Starting from 5, five failures bring the count to 0 and the sixth gives up, so there are six
    // requests in all.
    if (this._reconnectTimes > 0) this._reconnectTimes--;
    clock.setTimeout(() => this.requestQueryData(), retryPause);
  }

  private giveUp(): void {
    const agent = readGlobal<MainAgent>('MainAgent');
    if (agent === undefined) prompt(Tip.connectError, restart);
    else agent.wxModal(Tip.tip, Tip.connectError, () => agent.exitMiniProgram(), null, false);
  }

  private requestOnComplete(): void {
    reportProgress(Progress.QueryDone);
    // loadLocBundle is asked only while hot update is on; a restart needs both to be true.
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
      HotUpdate.startSucceeded();
      loadScene('Game');
    };
    // Without hot update no resources are loaded here, and the scene changes at once.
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

import { clock } from '../clock';
import { stage } from '../scene/Stage';

/** Some animations count frames, so faster screens get no more of them. */
const frameTime = 1000 / 60;
/** Screens are not punctual. */
const earliness = frameTime / 3;
/** After a pause the scene goes on where it was, not where it would be. */
const longestFrame = 0.25;
/** How often the timers are looked after while the game is hidden and draws nothing. */
const hiddenTick = 500;

/** Lets the client's time pass with the device's, and one frame follow the other. */
export function startFrames(isHidden: () => boolean): void {
  let lastTick = performance.now();
  let lastFrame = lastTick;
  let nextFrame = lastTick;

  const passTime = () => {
    const now = performance.now();
    clock.follow(Date.now(), now - lastTick);
    lastTick = now;
  };
  const frame = () => {
    requestAnimationFrame(frame);
    const now = performance.now();
    if (now < nextFrame - earliness) return;
    nextFrame = Math.max(nextFrame + frameTime, now);
    passTime();
    const seconds = (lastTick - lastFrame) / 1000;
    lastFrame = lastTick;
    stage.frame(Math.min(seconds, longestFrame));
  };

  requestAnimationFrame(frame);
  setInterval(() => isHidden() && passTime(), hiddenTick);
}

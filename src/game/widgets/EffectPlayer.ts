import type { UIComponent } from '#platform/ui/UIComponent';

/** What widgets need of the component that shows effects. */
export interface EffectPlayer extends UIComponent {
  PlayEff(id: number): unknown;
  StopEff(id: number): void;
  StopAllEff(): void;
}

/** The child that shows effects; parts without one show none. */
export function effectPlayer(owner: UIComponent, name = 'UIEffectShow'): EffectPlayer | null {
  const player = owner.getChild<EffectPlayer>(name);
  return player !== null && 'PlayEff' in player ? player : null;
}

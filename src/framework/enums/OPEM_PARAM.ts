/** What the separate ranking view of mini-games understands; the values are the names. */
export enum msgType {
  void = 'void',
  openid = 'openid',
  score = 'score',
  draw = 'draw',
  setScore = 'setScore',
  getScore = 'getScore',
  friendScore = 'friendScore',
  level = 'level',
  clear = 'clear',
  destroyAll = 'destroyAll',
  off = 'off',
  on = 'on',
  emit = 'emit',
  once = 'once',
  bindEvents = 'bindEvents',
  eventHandler = 'eventHandler',
  repaint = 'repaint',
  initRepaint = 'initRepaint',
}

export enum msgEvent {
  void = 'void',
}

/** A message to the ranking view. */
export class OPEM_PARAM {
  type?: msgType;
  event?: msgEvent;
  value?: string | number;
  strValue?: string;
  numValue?: number;
}

import { Component } from '#platform/scene/Component';

/** While it is on, every touch ends at its node. */
export class TouchGate extends Component {}

/** An attribute (`BATTLE_ATTR`) and what it adds. */
export class CfgAttrUp {
  constructor(
    readonly type: number,
    readonly add: number,
  ) {}
}

/** An attribute of a piece of equipment. */
export class EquipAttrUp extends CfgAttrUp {
  constructor(
    type: number,
    add: number,
    /** What the worn spirit adds to this piece, by attribute. */
    readonly lingshi_attrs: ReadonlyMap<number, number> | undefined,
  ) {
    super(type, add);
  }
}

/** An attribute now and after an upgrade. */
export interface AttChangeData {
  type: number;
  cur_num: number;
  next_num: number;
}

import type { Node } from '../scene/Node';
import type { TextVisual } from '../scene/Visual';
import { type ColorValue, contrast, parseColor } from '../text/colors';
import { layoutText, shrinkText, type TextBox, type TextPiece } from '../text/layout';
import type { TextLayout, TextLook } from '../text/TextLayout';
import type { ChildDef } from './definitions';
import { onPaper } from './onPaper';
import { textStyles } from './theme';
import { UIObject } from './UIObject';
import { UIPackage } from './UIPackage';

/**
 * How a text and its field fit each other: not at all, smaller type in a field too small, or a field that
 * follows the text in height (at the width it was given) or in width and height.
 */
export type AutoSize = 'none' | 'shrink' | 'height' | 'both';

export interface TextOutline {
  color: number;
  width: number;
}

export type TextCorners = NonNullable<TextVisual['corners']>;

/** From this size on a text is drawn as one bitmap, unless its custom data says otherwise. */
const bitmapSize = 30;
/** The least contrast between a letter and an outline that carries it, and the least size that leaves it room. */
const carrying = 2;
const outlinedSize = 36;

/** A text in one look. Its width and height are right directly after every change. */
export class UIText extends UIObject {
  private _text = '';
  private _font = '';
  private _fontSize = 26;
  private _color = 0x000000;
  /** The colour that the package gives, where it stands on light ground. */
  private paperInk: number | undefined;
  private _outline: TextOutline = { color: 0x000000, width: 0 };
  private _bold = false;
  private _autosize: AutoSize = 'both';
  private widthIsGiven = false;
  /** How wide a field gets that follows its text, before the type gets smaller; 0 is without end. */
  private mostWidth = 0;
  private fitting = false;
  private layout: TextLayout | null = null;
  private readonly box: TextBox = {
    width: 0,
    height: 0,
    align: 'left',
    valign: 'middle',
    wrap: true,
    lineGap: 0,
    letterGap: 0,
  };
  private readonly shown: TextVisual;

  constructor() {
    super();
    const textLayout = (): TextLayout => this.textLayout;
    this.shown = {
      kind: 'text',
      cacheMode: 2,
      get layout() {
        return textLayout();
      },
    };
    this.textNode.visual = this.shown;
  }

  /** The node that shows the text. */
  protected get textNode(): Node {
    return this.node;
  }

  /** What the text keeps free at both sides of its field. */
  get margin(): number {
    return 0;
  }

  override setup(def: ChildDef): void {
    const style = textStyles[def.style ?? def.is] ?? textStyles.text!;
    this._font = def.font ?? this._font;
    this._fontSize = def.fontSize ?? style.fontSize;
    this.setInk(def.color ?? style.color, style.onPaper);
    this._bold = def.bold ?? style.bold ?? false;
    this._outline = readOutline(def.outline ?? style.outline ?? { color: 0, width: 0 });
    this.box.align = def.align ?? style.align ?? 'left';
    this.box.valign = def.valign ?? this.box.valign;
    this.mostWidth = def.most ?? 0;
    this.box.wrap = def.lines !== 1 && this.mostWidth === 0;
    this.box.lineGap = def.lineGap ?? 0;
    this.box.letterGap = def.letterGap ?? 0;
    const sized = def.size !== undefined;
    this._autosize = def.autosize ?? (sized ? 'shrink' : def.at ? 'both' : 'height');
    this.widthIsGiven = sized;
    if (def.size !== undefined) this.setSize(...def.size);
    this._text = def.text ?? '';
    this.shown.cacheMode = this.chooseCacheMode();
    this.refresh();
  }

  // ---- text and looks

  get text(): string {
    return this._text;
  }
  set text(value: string | number) {
    const text = String(value);
    if (text === this._text) return;
    this._text = text;
    this.refresh();
  }

  /** A font's name, or the address of a package's font, which brings its own size and colours. */
  get font(): string {
    return this._font;
  }
  set font(value: string) {
    this._font = value;
    this.refresh();
  }

  get fontSize(): number {
    return this._fontSize;
  }
  set fontSize(value: number) {
    if (value === this._fontSize) return;
    this._fontSize = value;
    this.refresh();
  }

  get color(): number {
    return this._color;
  }
  set color(value: ColorValue) {
    const color = parseColor(value);
    if (color === this._color) return;
    this._color = color;
    this.refresh();
  }

  /** The colour of the package: a light one means that the text stands on dark ground, whatever its style. */
  setInk(value: ColorValue, isOnPaper = this.paperInk !== undefined): void {
    const color = parseColor(value);
    this.paperInk = isOnPaper && onPaper(color) !== undefined ? color : undefined;
    this.color = color;
  }

  get bold(): boolean {
    return this._bold;
  }
  set bold(value: boolean) {
    this._bold = value;
    this.refresh();
  }

  /** A width of 0 draws no outline. */
  get outline(): TextOutline {
    return this._outline;
  }
  set outline(value: NonNullable<ChildDef['outline']> | TextOutline) {
    this._outline = readOutline(value);
    this.refresh();
  }

  get align(): TextBox['align'] {
    return this.box.align;
  }
  set align(value: TextBox['align']) {
    this.box.align = value;
    this.refresh();
  }

  get valign(): TextBox['valign'] {
    return this.box.valign;
  }
  set valign(value: TextBox['valign']) {
    this.box.valign = value;
    this.refresh();
  }

  get autosize(): AutoSize {
    return this._autosize;
  }
  set autosize(value: AutoSize) {
    this._autosize = value;
    this.refresh();
  }

  /** Colours laid over the corners of the drawn text; kept when the text changes. */
  get corners(): TextCorners | undefined {
    return this.shown.corners;
  }
  set corners(value: TextCorners | undefined) {
    this.shown.corners = value;
    this.textNode.redraw();
  }

  get cacheMode(): TextVisual['cacheMode'] {
    return this.shown.cacheMode;
  }

  /** The size of the text itself, whatever the size of its field. */
  get textWidth(): number {
    return this.textLayout.width;
  }

  // ---- layout

  protected get look(): TextLook {
    const font = UIPackage.font(this._font);
    const outline = font?.outline === undefined ? this._outline : readOutline(font.outline);
    const look: TextLook = {
      font: font === null ? this._font : (font.font ?? ''),
      size: font?.size ?? this._fontSize,
      color: font === null ? this._color : parseColor(font.color),
      // An outline eats thin strokes.
      bold: this._bold || outline.width > 0,
      italic: false,
      underline: false,
    };
    if (outline.width > 0) look.outline = outline;
    return look;
  }

  /** What is laid out; texts with more than one look answer more than one piece. */
  protected pieces(): TextPiece[] {
    const words = UIPackage.font(this._font)?.words;
    const text = words === undefined ? this._text : this._text.replace(/./gs, (char) => words[char] ?? char);
    return [{ text, look: this.look }];
  }

  /** Worked out when somebody looks: most texts of a window are set several times before they are drawn. */
  protected get textLayout(): TextLayout {
    if (this.layout === null) {
      this.box.width = this.width - 2 * this.margin;
      this.box.height = this.height;
      const shrinks = this._autosize === 'shrink' || this.mostWidth > 0;
      this.layout = (shrinks ? shrinkText : layoutText)(this.pieces(), this.box);
      if (this.paperInk !== undefined) writeOnPaper(this.layout.runs, this.paperInk);
    }
    return this.layout;
  }

  protected refresh(): void {
    this.layout = null;
    if (this._autosize === 'both' || this._autosize === 'height') this.fitField();
    this.textNode.redraw();
  }

  private fitField(): void {
    const followsWidth = this._autosize === 'both' || !this.widthIsGiven;
    const box = { ...this.box, width: this.width, height: 0, wrap: this.box.wrap && !followsWidth };
    const { width, height } = layoutText(this.pieces(), box);
    this.fitting = true;
    const most = this.mostWidth || Number.POSITIVE_INFINITY;
    this.setSize(followsWidth ? Math.min(Math.ceil(width), most) : this.width, Math.ceil(height));
    this.fitting = false;
  }

  protected override onSizeChanged(): void {
    if (this.fitting) return;
    this.widthIsGiven = true;
    this.refresh();
  }

  private chooseCacheMode(): TextVisual['cacheMode'] {
    const { cacheMode } = (this.dataJsonObj ?? {}) as { cacheMode?: unknown };
    if (cacheMode === 0 || cacheMode === 1 || cacheMode === 2) return cacheMode;
    return this._fontSize >= bitmapSize ? 1 : 2;
  }
}

/** An outline carries its letters anywhere, but small ones, or those of nearly its own colour, it only blots. */
function writeOnPaper(runs: TextLayout['runs'], ink: number): void {
  for (const run of runs) {
    const { outline, size } = run;
    if (outline !== undefined && size >= outlinedSize && contrast(run.color, outline.color) >= carrying)
      continue;
    run.outline = undefined;
    run.color = onPaper(run.color) ?? ink;
  }
}

function readOutline(value: NonNullable<ChildDef['outline']> | TextOutline): TextOutline {
  if (typeof value === 'string') return { color: parseColor(value), width: 2 };
  return { color: parseColor(value.color), width: value.width };
}

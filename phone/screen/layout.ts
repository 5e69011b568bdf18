import {
  Align,
  type Node as Box,
  BoxSizing,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';
import type { Props } from './view';

/* React Native's own layout engine. */

export type { Box };

/** A size: the maximum or the required width and height. */
type Room = { width: number; height: number };
type Measure = (room: Room) => Room;

let engine: Awaited<ReturnType<typeof loadYoga>>;
let config: ReturnType<typeof engine.Config.create>;
export const loadLayout = async (scale: number) => {
  engine = await loadYoga();
  config = engine.Config.create();
  config.setPointScaleFactor(scale);
  config.setErrata(Errata.All);
};

export const makeBox = () => engine.Node.create(config);
export const calculateLayout = (box: Box, { width, height }: Room) => box.calculateLayout(width, height, Direction.LTR);

/** Gives a box the size of its content. */
export const fit = (box: Box, measure: Measure) =>
  box.setMeasureFunc((width, widthMode, height, heightMode) => {
    const size = measure({
      width: widthMode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width,
      height: heightMode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : height,
    });
    const take = (mode: MeasureMode, given: number, own: number) =>
      mode === MeasureMode.Exactly ? given : mode === MeasureMode.AtMost ? Math.min(given, own) : own;
    return { width: take(widthMode, width, size.width), height: take(heightMode, height, size.height) };
  });

/** The padding of a box in CSS. */
export const paddingOf = (box: Box) => [1, 2, 3, 0].map((edge) => `${box.getComputedPadding(edge)}px`).join(' ');

const WORDS: [style: string, method: string, normal: number, words: object][] = [
  ['flexDirection', 'setFlexDirection', FlexDirection.Column, FlexDirection],
  ['justifyContent', 'setJustifyContent', Justify.FlexStart, Justify],
  ['alignItems', 'setAlignItems', Align.Stretch, Align],
  ['alignSelf', 'setAlignSelf', Align.Auto, Align],
  ['alignContent', 'setAlignContent', Align.FlexStart, Align],
  ['flexWrap', 'setFlexWrap', Wrap.NoWrap, Wrap],
  ['position', 'setPositionType', PositionType.Relative, PositionType],
  ['overflow', 'setOverflow', Overflow.Visible, Overflow],
  ['display', 'setDisplay', Display.Flex, Display],
  ['boxSizing', 'setBoxSizing', BoxSizing.BorderBox, BoxSizing],
  ['direction', 'setDirection', Direction.Inherit, Direction],
];
/** Converts a style value to the engine's name for it: `flex-start` or `start` becomes `flexstart`. */
const plain = (word: unknown) =>
  String(word)
    .replace(/^(?=(start|end)$)/, 'flex')
    .replace('-', '')
    .toLowerCase();
const LENGTHS = {
  width: 'setWidth',
  height: 'setHeight',
  minWidth: 'setMinWidth',
  minHeight: 'setMinHeight',
  maxWidth: 'setMaxWidth',
  maxHeight: 'setMaxHeight',
  flexBasis: 'setFlexBasis',
};
const NUMBERS = { flex: 'setFlex', flexGrow: 'setFlexGrow', flexShrink: 'setFlexShrink' };
const GAPS = { columnGap: Gutter.Column, rowGap: Gutter.Row, gap: Gutter.All };
const { Left, Top, Right, Bottom, Start, End, Horizontal, Vertical, All } = Edge;
const EDGES = { Left, Top, Right, Bottom, Start, End, Horizontal, Vertical, '': All };
const ALIASES = {
  Inline: Horizontal,
  Block: Vertical,
  BlockStart: Top,
  BlockEnd: Bottom,
  InlineStart: Start,
  InlineEnd: End,
};
const PLACES = {
  inset: All,
  insetInline: Horizontal,
  insetBlock: Vertical,
  insetInlineStart: Start,
  insetInlineEnd: End,
  insetBlockStart: Top,
  insetBlockEnd: Bottom,
  start: Start,
  end: End,
  left: Left,
  top: Top,
  right: Right,
  bottom: Bottom,
};

type Setting = [method: string, edge: number | undefined, value: (given: any) => unknown];
const isSet = (given: unknown) => given !== undefined && given !== null && typeof given !== 'object';
const toLength = (given: any) =>
  !isSet(given) ? undefined : typeof given === 'string' && /^-?[\d.]+$/.test(given) ? Number(given) : given;
const settings: Record<string, Setting> = {};
const put = (names: object, method: string | undefined, prefix = '', suffix = '') => {
  for (const [name, target] of Object.entries(names)) {
    settings[prefix + name + suffix] = method ? [method, target, toLength] : [target, undefined, toLength];
  }
};
put(LENGTHS, undefined);
put(NUMBERS, undefined);
put(GAPS, 'setGap');
put(PLACES, 'setPosition');
put({ ...EDGES, ...ALIASES }, 'setMargin', 'margin');
put({ ...EDGES, ...ALIASES }, 'setPadding', 'padding');
put(EDGES, 'setBorder', 'border', 'Width');
for (const [name, method, normal, words] of WORDS) {
  const numbers = Object.fromEntries(Object.entries(words).map(([word, number]) => [plain(word), number]));
  settings[name] = [method, undefined, (given) => numbers[plain(given)] ?? normal];
}
settings.aspectRatio = [
  'setAspectRatio',
  undefined,
  (given) => {
    const [across, down = 1] = String(given).split('/').map(Number);
    return isSet(given) && given !== 'auto' ? across / down : undefined;
  },
];

/** Passes a view's changed styles to the layout engine. */
export const setStyles = (box: Box, before: Props, now: Props) => {
  for (const name in { ...before, ...now }) {
    const setting = settings[name];
    if (!setting || before[name] === now[name]) continue;
    const [method, edge, read] = setting;
    const value = read(now[name]);
    if (value === undefined && before[name] === undefined) continue;
    if (edge === undefined) (box as any)[method](value);
    else (box as any)[method](edge, value);
  }
};

const settling: (() => void)[] = [];
/** Calls `run` when all views have their positions. */
export const whenPlaced = (run: () => void) => settling.push(run);
export const settle = () => {
  for (const run of settling.splice(0)) run();
};

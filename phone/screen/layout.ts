import { type Node as Box, Direction, Errata, loadYoga, MeasureMode } from 'yoga-layout/load';

/* React Native's own layout engine. */

export type { Box };

type Props = Record<string, any>;
/** How wide and high something may be at most, or has to be. */
export type Room = { width: number; height: number };
export type Measure = (room: Room) => Room;

let engine: Awaited<ReturnType<typeof loadYoga>>;
let config: ReturnType<typeof engine.Config.create>;
export const loadLayout = async (scale: number) => {
  engine = await loadYoga();
  config = engine.Config.create();
  config.setPointScaleFactor(scale);
  config.setErrata(Errata.All);
};

export const makeBox = () => engine.Node.create(config);
export const layOut = (box: Box, { width, height }: Room) => box.calculateLayout(width, height, Direction.LTR);

/** Has a box take the size of what is in it. */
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

/* The engine's own numbers for the words of styles. */
const ALIGN = {
  auto: 0,
  'flex-start': 1,
  center: 2,
  'flex-end': 3,
  stretch: 4,
  baseline: 5,
  'space-between': 6,
  'space-around': 7,
  'space-evenly': 8,
  start: 1,
  end: 3,
};
const JUSTIFY = {
  'flex-start': 0,
  center: 1,
  'flex-end': 2,
  'space-between': 3,
  'space-around': 4,
  'space-evenly': 5,
  start: 0,
  end: 2,
};
const WORDS: [style: string, method: string, normal: number, words: Record<string, number>][] = [
  ['flexDirection', 'setFlexDirection', 0, { column: 0, 'column-reverse': 1, row: 2, 'row-reverse': 3 }],
  ['justifyContent', 'setJustifyContent', 0, JUSTIFY],
  ['alignItems', 'setAlignItems', 4, ALIGN],
  ['alignSelf', 'setAlignSelf', 0, ALIGN],
  ['alignContent', 'setAlignContent', 1, ALIGN],
  ['flexWrap', 'setFlexWrap', 0, { nowrap: 0, wrap: 1, 'wrap-reverse': 2 }],
  ['position', 'setPositionType', 1, { static: 0, relative: 1, absolute: 2 }],
  ['overflow', 'setOverflow', 0, { visible: 0, hidden: 1, scroll: 2 }],
  ['display', 'setDisplay', 0, { flex: 0, none: 1, contents: 2 }],
  ['boxSizing', 'setBoxSizing', 0, { 'border-box': 0, 'content-box': 1 }],
  ['direction', 'setDirection', 0, { inherit: 0, ltr: 1, rtl: 2 }],
];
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
const GAPS = { columnGap: 0, rowGap: 1, gap: 2 };
const EDGES = { Left: 0, Top: 1, Right: 2, Bottom: 3, Start: 4, End: 5, Horizontal: 6, Vertical: 7, '': 8 };
const ALIASES = { Inline: 6, Block: 7, BlockStart: 1, BlockEnd: 3, InlineStart: 4, InlineEnd: 5 };
const PLACES = {
  inset: 8,
  insetInline: 6,
  insetBlock: 7,
  insetInlineStart: 4,
  insetInlineEnd: 5,
  insetBlockStart: 1,
  insetBlockEnd: 3,
  start: 4,
  end: 5,
  left: 0,
  top: 1,
  right: 2,
  bottom: 3,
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
for (const [name, method, normal, words] of WORDS)
  settings[name] = [method, undefined, (given) => words[given] ?? normal];
settings.aspectRatio = [
  'setAspectRatio',
  undefined,
  (given) => {
    const [across, down = 1] = String(given).split('/').map(Number);
    return isSet(given) && given !== 'auto' ? across / down : undefined;
  },
];

/** Tells the engine which of a view's styles are others than before. */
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
/** Waits until all views have their places. */
export const whenPlaced = (run: () => void) => settling.push(run);
export const settle = () => {
  for (const run of settling.splice(0)) run();
};

import { happen } from '../screen/events';
import { fit, paddingOf } from '../screen/layout';
import { colorOf, textLooksOf } from '../screen/looks';
import { screen } from '../screen/size';
import { lettersOf, type Measured, measureText, type Run } from '../screen/text';
import { type Kind, know, type Node, type Props, propsOf, type View } from '../screen/view';
import { wordsOf } from '../screen/words';
import { inlineLooks } from './picture';

/* Texts. Nested texts have no box in the layout engine, because they are a part of the lines. */

const transforms: Record<string, (text: string) => string> = {
  uppercase: (text) => text.toUpperCase(),
  lowercase: (text) => text.toLowerCase(),
  capitalize: (text) => text.replace(/(^|\s)\S/g, (letter) => letter.toUpperCase()),
};
const isSet = ([, value]: [string, unknown]) => value !== undefined && value !== null;

/** The parts of a text, each with its inherited style. */
const runsOf = ({ family, props, children }: Node, given: Props = {}): Run[] => {
  const look: Props = { ...given, ...Object.fromEntries(Object.entries(props).filter(isSet)) };
  const letters = lettersOf(look);
  if (family.name === 'RCTRawText') {
    const text = String(props.text ?? '');
    return [{ ...letters, text: transforms[look.textTransform]?.(text) ?? text }];
  }
  if (/Text$/.test(family.name)) return children.flatMap((child) => runsOf(child, look));
  return [{ ...letters, text: '', box: { width: Number(props.width) || 0, height: Number(props.height) || 0 } }];
};

/** The parts of a text, its lines as they are in the page, and the lines that were last reported to the app. */
type State = { runs?: Run[]; written?: string; reported?: string };
const measure = (view: View<State>, width: number): Measured => {
  const { numberOfLines, includeFontPadding } = view.node.props;
  view.state.runs ??= runsOf(view.node);
  return measureText(view.state.runs, width, screen.scale, {
    most: Number(numberOfLines) || 0,
    hasPadding: includeFontPadding !== false,
  });
};

const write = (node: Node): globalThis.Node => {
  const { family, props, children } = node;
  if (family.name === 'RCTRawText') return document.createTextNode(String(props.text ?? ''));
  const element = document.createElement('span');
  know(element, family);
  Object.assign(element.style, textLooksOf(props), { background: colorOf(props.backgroundColor) ?? '' });
  for (const [name, word] of Object.entries(wordsOf(props))) if (word !== undefined) element.setAttribute(name, word);
  if (!/Text$/.test(family.name)) {
    const size = `display:inline-block;vertical-align:baseline;width:${props.width}px;height:${props.height}px`;
    element.style.cssText = `${size};border-radius:${props.borderRadius ?? 0}px;background:${colorOf(props.backgroundColor) ?? 'none'}`;
    Object.assign(element.style, inlineLooks(props));
  }
  element.append(...children.map(write));
  return element;
};

/** Breaks the lines where a phone does, because a browser would break them elsewhere. The text itself doesn't change. */
const breakLines = (element: HTMLElement, lines: Measured['lines']) => {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let text = walker.nextNode() as Text | null;
  for (const { text: line } of lines.slice(0, -1)) {
    let rest = line.length;
    while (text && text.length < rest) {
      rest -= text.length;
      text = walker.nextNode() as Text | null;
    }
    if (!text) return;
    if (line.endsWith('\n')) {
      if (rest < text.length) text = text.splitText(rest);
      else text = walker.nextNode() as Text | null;
      if (text) walker.currentNode = text;
      continue;
    }
    const after = text.splitText(rest);
    const end = document.createElement('i');
    end.className = 'end';
    after.before(end);
    walker.currentNode = after;
    text = after;
  }
};

export const paragraph: Kind<State> = {
  isLeaf: true,
  isText: true,
  create: (view) => {
    view.element.classList.add('text');
    fit(view.box, ({ width }) => measure(view, width));
  },
  looks: (props) => ({ ...textLooksOf(props), userSelect: props.selectable ? 'text' : '' }),
  update: (view) => {
    view.state.runs = view.state.written = undefined;
    view.box.markDirty();
  },
  placed: (view) => {
    const { element, box, frame, node } = view;
    if (!frame) return;
    const side = (edge: number) => box.getComputedPadding(edge);
    const room = frame.width - side(0) - side(2) - box.getComputedBorder(0) - box.getComputedBorder(2);
    const { lines, isCut } = measure(view, room + 0.01);
    const measured = JSON.stringify(lines);
    if (view.state.written === measured) return;
    view.state.written = measured;
    element.replaceChildren(...(view.slop ? [view.slop] : []), ...node.children.map(write));
    breakLines(element, lines);
    element.classList.toggle('cut', isCut);
    element.style.padding = paddingOf(box);
    element.style.lineHeight = `${lines.reduce((sum, line) => sum + line.height, 0) / (lines.length || 1)}px`;
    if (!propsOf(view).onTextLayout || measured === view.state.reported) return;
    view.state.reported = measured;
    let y = 0;
    const all = lines.map((line) => {
      const { height, ascender } = line;
      const heights = { descender: height - ascender, capHeight: ascender * 0.7, xHeight: ascender * 0.5 };
      y += height;
      return { ...line, ...heights, x: 0, y: y - height };
    });
    happen(view.family, 'topTextLayout', { lines: all }, 'DEFAULT');
  },
};

import { addressOf } from '../modules/addresses';
import { fit } from '../screen/layout';
import { colorOf } from '../screen/looks';
import { type Kind, type Node, type Props, propsOf } from '../screen/view';

/* Draws SVG pictures. The phones' SVG library names its views after the SVG tags. */

const quote = (text: string) => text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
const paint = (given: any, current: any): string => {
  if (given === undefined || given === null) return 'none';
  if (typeof given === 'number' || typeof given === 'string') return colorOf(given)!;
  if (given.type === 0) return colorOf(given.payload) ?? 'none';
  if (given.type === 1) return `url(#${given.brushRef})`;
  return colorOf(current) ?? '#000';
};
const TAGS: Record<string, string> = {
  Path: 'path',
  Circle: 'circle',
  Rect: 'rect',
  Line: 'line',
  Ellipse: 'ellipse',
  Group: 'g',
  Image: 'image',
  Defs: 'defs',
  ClipPath: 'clipPath',
  Mask: 'mask',
  LinearGradient: 'linearGradient',
  RadialGradient: 'radialGradient',
  Text: 'text',
  TSpan: 'tspan',
};
const PLAIN = [
  'd',
  'cx',
  'cy',
  'r',
  'rx',
  'ry',
  'x',
  'y',
  'x1',
  'y1',
  'x2',
  'y2',
  'width',
  'height',
  'strokeWidth',
  'opacity',
  'fillOpacity',
  'strokeOpacity',
  'strokeDasharray',
  'strokeDashoffset',
];

const draw = ({ family, props, children }: Node, current: any): string => {
  const name = family.name.replace(/^RNSVG/, '');
  const tag = TAGS[name];
  const inside = children.map((child) => draw(child, current)).join('');
  if (!tag) return inside;
  const all: Props = { ...props, ...props.font };
  const words: string[] = [];
  const say = (key: string, value: unknown) => words.push(`${key}="${quote(String(value))}"`);
  for (const key of PLAIN) {
    const value = Array.isArray(all[key]) ? all[key].join(' ') : all[key];
    if (value !== undefined && value !== null && typeof value !== 'object')
      say(
        key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`),
        value,
      );
  }
  const set: string[] = props.propList ?? [];
  if (set.includes('fill')) say('fill', paint(props.fill, current));
  if (set.includes('stroke')) say('stroke', paint(props.stroke, current));
  if (props.fillRule === 0) say('fill-rule', 'evenodd');
  if (props.strokeLinecap) say('stroke-linecap', ['butt', 'round', 'square'][props.strokeLinecap]);
  if (props.strokeLinejoin) say('stroke-linejoin', ['miter', 'round', 'bevel'][props.strokeLinejoin]);
  if (Array.isArray(props.matrix)) say('transform', `matrix(${props.matrix})`);
  if (props.src) say('href', addressOf(props.src.uri));
  if (props.name) say('id', props.name);
  if (props.clipPath) say('clip-path', `url(#${props.clipPath})`);
  if (all.fontSize) say('font-size', all.fontSize);
  if (all.fontFamily) say('font-family', all.fontFamily);
  if (all.textAnchor) say('text-anchor', all.textAnchor);
  const stops = Array.isArray(props.gradient)
    ? props.gradient
        .map((at: number, index: number, list: number[]) =>
          index % 2 ? '' : `<stop offset="${at}" stop-color="${colorOf(list[index + 1])}"/>`,
        )
        .join('')
    : '';
  return `<${tag} ${words.join(' ')}>${stops}${quote(props.content ?? '')}${inside}</${tag}>`;
};

export const drawing: Kind = {
  isLeaf: true,
  create: (view) =>
    fit(view.box, () => {
      const { bbWidth, bbHeight } = propsOf(view);
      return { width: Number(bbWidth) || 0, height: Number(bbHeight) || 0 };
    }),
  update: (view) => {
    const { minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice, tintColor, color } = propsOf(view);
    const fitting = `preserveAspectRatio="${align} ${meetOrSlice === 1 ? 'slice' : 'meet'}"`;
    const box = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}" ${fitting}` : '';
    const inside = view.node.children.map((child) => draw(child, color ?? tintColor)).join('');
    view.element.innerHTML = `<svg width="100%" height="100%" ${box} style="display:block;overflow:visible;pointer-events:none">${inside}</svg>`;
  },
};

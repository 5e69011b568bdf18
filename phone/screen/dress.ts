import { looksOf } from './looks';
import { propsOf, type View } from './view';
import { wordsOf } from './words';

/* Sets the styles and accessibility attributes of a view's element. */

const apply = (element: HTMLElement, before: Record<string, any>, now: Record<string, any>) => {
  for (const name in now) if (before[name] !== now[name]) (element.style as any)[name] = now[name];
};
const give = (element: HTMLElement, before: Record<string, any>, now: Record<string, any>) => {
  for (const name in now) {
    if (before[name] === now[name] || name === 'inert') continue;
    if (now[name] === undefined) element.removeAttribute(name);
    else element.setAttribute(name, now[name]);
  }
};
/**
 * Makes a covered view inert. A browser would at once take the focus from a field in it, but on a phone the field keeps it
 * until the user leaves it. So wait for that.
 */
const cover = (view: View) => {
  const { element, words } = view;
  const isCovered = words.inert !== undefined;
  if (isCovered && element.querySelector(':is(input, textarea):focus'))
    element.addEventListener('focusout', () => cover(view), { once: true });
  else element.toggleAttribute('inert', isCovered);
};
const TOUCHES: Record<string, string> = { none: 'none', 'box-none': 'boxnone', 'box-only': 'boxonly' };

const isWithin = (view: View | undefined, isSo: (around: View) => unknown, far: number): boolean =>
  Boolean(far && view && (isSo(view) || isWithin(view.parent, isSo, far - 1)));
/** Adjusts roles that depend on the surrounding views, as phones do. */
const readInPlace = ({ parent, kind, words }: View) => {
  if (words.role === 'button' && isWithin(parent, (around) => around.words.role === 'tablist', 3)) words.role = 'tab';
  // On an iPhone, each text in a row can have the row's role. In the page the row's own role is enough.
  if (kind.isText && words.role && isWithin(parent, (around) => around.words.role === words.role, 8))
    for (const name in words) if (/^(role|aria-(?!hidden))/.test(name)) words[name] = undefined;
};

export const dress = (view: View) => {
  const props = propsOf(view);
  const { looks, words } = view;
  view.looks = { ...looksOf(props), ...view.kind.looks?.(props) };
  view.words = { ...wordsOf(props), ...view.kind.words?.(props) };
  readInPlace(view);
  apply(view.element, looks, view.looks);
  give(view.element, words, view.words);
  if (words.inert !== view.words.inert) cover(view);
  const { classList } = view.element;
  for (const [value, name] of Object.entries(TOUCHES)) classList.toggle(name, props.pointerEvents === value);
  classList.toggle('clip', props.overflow === 'hidden' || props.overflow === 'scroll');
  widen(view, props.hitSlop);
};
/** Enlarges the area in which a view reacts to touches. */
const widen = (view: View, slop: any) => {
  if (!slop && !view.slop) return;
  view.slop ??= document.createElement('i');
  const side = (name: string) => `${-(typeof slop === 'number' ? slop : (slop?.[name] ?? 0))}px`;
  view.slop.style.cssText = `position:absolute;z-index:-1;inset:${['top', 'right', 'bottom', 'left'].map(side).join(' ')}`;
  if (!view.slop.parentElement) view.element.prepend(view.slop);
};

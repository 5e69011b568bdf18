import { safely } from '../engine/engine';
import { looksOf } from './looks';
import { move } from './tree';
import { drawnProps, type Node, type Props, type View, viewOf } from './view';

/* Reports the positions of views to the app. */

/**
 * Reads positions without the changes by native animations, because the phone only reports the positions that the app has
 * rendered last.
 */
const asDrawn = <Result>(view: View, read: () => Result) => {
  const driven: View[] = [];
  for (let at: View | undefined = view; at; at = at.parent) if (at.driven?.transform) driven.push(at);
  for (const one of driven) one.element.style.transform = looksOf(drawnProps(one)).transform;
  const result = read();
  for (const one of driven) one.element.style.transform = one.looks.transform;
  return result;
};
const rectOf = (node: Node): [number, number, number, number] => {
  const view = viewOf(node);
  if (!view) return [0, 0, 0, 0];
  const { left, top, width, height } = asDrawn(view, () => view.element.getBoundingClientRect());
  return [left, top, width, height];
};
const offsetOf = (view?: View) => [view?.frame?.x ?? 0, view?.frame?.y ?? 0];
const later = (run: () => void) => void setTimeout(safely(run));
const measure = (node: Node, callback: (...values: number[]) => void) =>
  later(() => {
    const [left, top, width, height] = rectOf(node);
    const [x, y] = offsetOf(viewOf(node));
    callback(x, y, width, height, left, top);
  });
const measureInWindow = (node: Node, callback: (...values: number[]) => void) => later(() => callback(...rectOf(node)));
const measureLayout = (node: Node, from: Node, _fail: () => void, callback: (...values: number[]) => void) =>
  later(() => {
    const [x, y, width, height] = rectOf(node);
    const [left, top] = rectOf(from);
    callback(x - left, y - top, width, height);
  });
export const places = {
  measure,
  measureInWindow,
  measureLayout,
  compareDocumentPosition: (one: Node, other: Node) => {
    const [first, second] = [viewOf(one)?.element, viewOf(other)?.element];
    return first && second ? first.compareDocumentPosition(second) : 1;
  },
  getBorderWidth: (node: Node) => [1, 2, 3, 0].map((edge) => viewOf(node)?.box.getComputedBorder(edge) ?? 0),
  getBoundingClientRect: rectOf,
  getChildNodes: (node: Node) => viewOf(node)?.children.map(({ family }) => family.instance) ?? [],
  getElementById: () => null,
  getInnerSize: (node: Node) => rectOf(node).slice(2),
  getOffset: (node: Node) => [
    viewOf(node)?.parent?.family.instance,
    offsetOf(viewOf(node))[1],
    offsetOf(viewOf(node))[0],
  ],
  getParentNode: (node: Node) => viewOf(node)?.parent?.family.instance ?? null,
  getScrollPosition: (node: Node) => [viewOf(node)?.element.scrollLeft ?? 0, viewOf(node)?.element.scrollTop ?? 0],
  getScrollSize: (node: Node) => [viewOf(node)?.element.scrollWidth ?? 0, viewOf(node)?.element.scrollHeight ?? 0],
  getTagName: (node: Node) => `RN:${node.family?.name}`,
  getTextContent: (node: Node) => viewOf(node)?.element.textContent ?? '',
  isConnected: (node: Node) => Boolean(viewOf(node)?.element.isConnected),
  setNativeProps: (node: Node, props: Props) => move(viewOf(node), props),
  linkRootNode: (tag: number) => ({ family: { tag } }),
};

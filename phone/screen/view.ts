import type { Box } from './layout';

/*
 * React hands over a tree of nodes. Each node's view is an element of the page, which stays the same as long as the node's
 * family lives, and a box of the layout engine.
 */

export type Props = Record<string, any>;
/** What all versions of a node have in common. `instance` is React's own record of it. */
export type Family = { tag: number; name: string; instance: unknown; view?: View };
export type Node = { family: Family; props: Props; children: Node[] };
export type Frame = { x: number; y: number; width: number; height: number };

export type View<State = object> = {
  family: Family;
  node: Node;
  kind: Kind<any>;
  element: HTMLElement;
  box: Box;
  children: View[];
  parent?: View;
  frame?: Frame;
  /** What the app has set since. */
  moved?: Props;
  /** What the phone's own animations have set. */
  driven?: Props;
  looks: Record<string, string>;
  /** What screen readers have been told. */
  words: Record<string, string | undefined>;
  /** Where fingers reach it beyond its edges. */
  slop?: HTMLElement;
  /** What its kind remembers. */
  state: State;
};

/** What sets some views apart from a plain box. */
export type Kind<State = object> = {
  tag?: string;
  /** Lays its children out by itself. */
  isLeaf?: boolean;
  isText?: boolean;
  /** Lies over all that came before, wherever it stands in the tree. */
  isWindow?: boolean;
  create?: (view: View<State>) => void;
  /** Styles and attributes beside those of every view. */
  looks?: (props: Props) => Record<string, string>;
  words?: (props: Props) => Record<string, string | undefined>;
  update?: (view: View<State>, before: Props) => void;
  placed?: (view: View<State>, isChanged: boolean) => void;
  remove?: (view: View<State>) => void;
  commands?: Record<string, (view: View<State>, ...values: any[]) => void>;
};

/** As React and the app know them. */
export const drawnProps = ({ node, moved }: View): Props => (moved ? { ...node.props, ...moved } : node.props);
export const propsOf = (view: View): Props =>
  view.driven ? { ...drawnProps(view), ...view.driven } : drawnProps(view);

const byTag = new Map<number, Family>();
const byElement = new WeakMap<Element, Family>();
export const know = (element: Element, family: Family) => byElement.set(element, family);
export const add = (view: View) => {
  view.family.view = view;
  byTag.set(view.family.tag, view.family);
  know(view.element, view.family);
};
export const forget = (view: View) => {
  byTag.delete(view.family.tag);
  view.family.view = undefined;
  view.parent = undefined;
};

export const viewOf = (node: Node | number): View | undefined =>
  (typeof node === 'number' ? byTag.get(node) : node?.family)?.view;
/** Whose element this is, or the nearest around it. */
export const familyAt = (from: Element | null): Family | undefined => {
  for (let at = from; at; at = at.parentElement) {
    const family = byElement.get(at);
    if (family) return family;
  }
};

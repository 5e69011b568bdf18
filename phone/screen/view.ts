import type { Box } from './layout';

/* React passes on a tree of nodes. For each node there is a view with an element in the page and a box in the layout engine.
   The view stays the same as long as the node's family exists. */

export type Props = Record<string, any>;
/** The data that all versions of a node share. `instance` is React's own object for it. */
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
  /** Props that the app has set directly since the last render. */
  moved?: Props;
  /** Props that native animations have set. */
  driven?: Props;
  looks: Record<string, string>;
  /** The accessibility attributes. */
  words: Record<string, string | undefined>;
  /** The element that enlarges the area for touches. */
  slop?: HTMLElement;
  /** Data that belongs to this kind of view. */
  state: State;
};

/** The behaviour of a kind of view that isn't a plain box. */
export type Kind<State = object> = {
  tag?: string;
  /** True if the view lays out its children itself. */
  isLeaf?: boolean;
  isText?: boolean;
  /** True if the view covers all earlier views, regardless of its position in the tree. */
  isWindow?: boolean;
  create?: (view: View<State>) => void;
  /** Styles and attributes that only this kind of view has. */
  looks?: (props: Props) => Record<string, string>;
  words?: (props: Props) => Record<string, string | undefined>;
  update?: (view: View<State>, before: Props) => void;
  placed?: (view: View<State>, isChanged: boolean) => void;
  remove?: (view: View<State>) => void;
  commands?: Record<string, (view: View<State>, ...values: any[]) => void>;
};

/** The props that React and the app know, without the changes by native animations. */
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
/** Finds the family to which an element, or its nearest parent, belongs. */
export const familyAt = (from: Element | null): Family | undefined => {
  for (let at = from; at; at = at.parentElement) {
    const family = byElement.get(at);
    if (family) return family;
  }
};

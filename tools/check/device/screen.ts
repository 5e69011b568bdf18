import { anything } from './anything';
import { host } from './host';

/* The screen: React hands over a tree of views, and says when it is complete. */

export const size = { width: 400, height: 800, scale: 2, fontScale: 1 };

/** `instance` is React's own record of a view. */
export type Node = { name: string; props: Record<string, any>; instance: any; children: Node[]; isScrolled?: boolean };

const roots = new Map<number, Node[]>();
export const shown = () => [...roots.values()].flat();

const priority = { DISCRETE: 2, DEFAULT: 32 };
let current = priority.DEFAULT;
let report: (instance: unknown, event: string, value: object) => void;
/** Tells the app what happened to a view. What comes of it is drawn before anything else. */
export const happen = (node: Node, event: string, value: object = {}) => {
  current = priority.DISCRETE;
  try {
    report(node.instance, event, value);
  } finally {
    current = priority.DEFAULT;
  }
};

/** A view learns its place once it is on the screen. */
const createNode = (_tag: number, name: string, _root: number, props: Node['props'], instance: unknown): Node => {
  const node: Node = { name, props: { ...props }, instance, children: [] };
  const { width, height } = size;
  host.setTimeout(() => {
    // A list whose end is in sight would load all that there is.
    const layout = { x: 0, y: 0, width, height: node.isScrolled ? 20 * height : height };
    if (props?.onLayout) happen(node, 'topLayout', { layout });
    const insets = { top: 24, bottom: 24, left: 0, right: 0 };
    if (name === 'RNCSafeAreaProvider') happen(node, 'topInsetsChange', { insets, frame: layout });
  }, 20);
  return node;
};
const appendChild = (parent: Node, child: Node) => {
  child.isScrolled = parent.name.endsWith('ScrollView');
  parent.children.push(child);
};

const manager = {
  appendChild,
  appendChildToSet: (set: Node[], child: Node) => set.push(child),
  cloneNode: (from: Node) => ({ ...from }),
  cloneNodeWithNewChildren: (from: Node, children: Node[] = []) => ({ ...from, children }),
  cloneNodeWithNewChildrenAndProps: (from: Node, props: object) => ({
    ...from,
    props: { ...from.props, ...props },
    children: [],
  }),
  cloneNodeWithNewProps: (from: Node, props: object) => ({ ...from, props: { ...from.props, ...props } }),
  completeRoot: (root: number, set: Node[]) => {
    roots.set(root, set);
    host.drawn();
  },
  createChildSet: () => [],
  createNode,
  registerEventHandler: (handler: typeof report) => {
    report = handler;
  },
};

Object.assign(globalThis, {
  nativeFabricUIManager: anything('screen', {
    ...manager,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: priority.DEFAULT,
    unstable_DiscreteEventPriority: priority.DISCRETE,
    unstable_IdleEventPriority: 268_435_456,
    unstable_getCurrentEventPriority: () => current,
  }),
});

const box = [0, 0, 400, 300];
const later =
  (...values: number[]) =>
  (...given: any[]) =>
    void host.setTimeout(() => given.at(-1)(...values));
/** Where a view is, when the app asks: nothing lays views out here, so each has the same place. */
export const place = {
  compareDocumentPosition: () => 0,
  getBorderWidth: () => [0, 0, 0, 0],
  getBoundingClientRect: () => box,
  getChildNodes: () => [],
  getElementById: () => null,
  getInnerSize: () => box.slice(2),
  getOffset: () => [null, 0, 0],
  getParentNode: () => null,
  getScrollPosition: () => [0, 0],
  getScrollSize: () => box.slice(2),
  getTagName: () => 'RN:View',
  getTextContent: () => '',
  isConnected: () => true,
  measure: later(...box, 0, 0),
  measureInWindow: later(...box),
  measureLayout: later(...box),
};

import { otherThread } from '../engine/otherThread';
import { phone } from '../engine/world';
import { currentPriority, priority, setReport } from './events';
import { places } from './places';
import { complete, move } from './tree';
import { familyAt, type Node, type Props, type View, viewOf } from './view';

/* The functions with which React creates and updates the views. */

const clone = ({ family, props, children }: Node, newProps?: object, newChildren = children): Node => ({
  family,
  props: newProps ? { ...props, ...newProps } : props,
  children: newChildren,
});
const order = (view: View | undefined, name: string, values: unknown[] = []) =>
  view?.kind.commands?.[name]?.(view, ...values);

phone.nativeFabricUIManager = {
  ...places,
  createNode: (tag: number, name: string, _root: number, props: Props, instance: unknown): Node => ({
    family: { tag, name, instance },
    props: { ...props },
    children: [],
  }),
  cloneNode: (node: Node) => clone(node),
  cloneNodeWithNewChildren: (node: Node, children: Node[] = []) => clone(node, undefined, [...children]),
  cloneNodeWithNewProps: (node: Node, props: object) => clone(node, props),
  cloneNodeWithNewChildrenAndProps: (node: Node, ...given: object[]) => clone(node, given.at(-1), []),
  createChildSet: () => [],
  appendChild: (parent: Node, child: Node) => {
    parent.children.push(child);
    return parent;
  },
  appendChildToSet: (set: Node[], child: Node) => void set.push(child),
  completeRoot: complete,
  registerEventHandler: setReport,
  dispatchCommand: (node: Node, name: string, values: unknown[]) => void order(viewOf(node), name, values),
  findShadowNodeByTag_DEPRECATED: (tag: number) => viewOf(tag)?.node,
  findNodeAtPoint: (_node: Node, x: number, y: number, callback: (instance: unknown) => void) =>
    callback(familyAt(document.elementFromPoint(x, y))?.instance),
  sendAccessibilityEvent() {},
  setIsJSResponder() {},
  configureNextLayoutAnimation: (_config: object, done?: () => void) => void setTimeout(() => done?.(), 20),
  unstable_ContinuousEventPriority: priority.CONTINUOUS,
  unstable_DefaultEventPriority: priority.DEFAULT,
  unstable_DiscreteEventPriority: priority.DISCRETE,
  unstable_IdleEventPriority: 268_435_456,
  unstable_getCurrentEventPriority: currentPriority,
};

type Reference = () => any;
/** Finds the view for an animation's reference. */
const pointed = (reference: Reference) => {
  const target = reference();
  return viewOf(typeof target === 'number' ? target : target?.__nativeTag);
};
Object.assign(otherThread, {
  measure: (reference: Reference) => {
    const view = pointed(reference);
    if (!view) return null;
    const { left, top, width, height } = view.element.getBoundingClientRect();
    return { x: view.frame?.x, y: view.frame?.y, width, height, pageX: left, pageY: top };
  },
  scrollTo: (reference: Reference, ...values: unknown[]) => order(pointed(reference), 'scrollTo', values),
  dispatchCommand: (reference: Reference, name: string, values?: unknown[]) => order(pointed(reference), name, values),
  setNativeProps: (reference: Reference, props: Props) => move(pointed(reference), props),
});

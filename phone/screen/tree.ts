import { kindOf } from '../views/kinds';
import { dress } from './dress';
import { happen } from './events';
import { calculateLayout, makeBox, setStyles, settle } from './layout';
import { screen } from './size';
import { comeOrGo } from './standing';
import { add, type Family, type Frame, forget, type Node, type Props, propsOf, type View } from './view';

/* Updates the page from React's tree. */

const create = (node: Node): View => {
  const kind = kindOf(node.family.name, node.props);
  const element = document.createElement(kind.tag ?? 'div');
  element.classList.add('v');
  element.dataset.view = node.family.name;
  const known = { looks: {}, words: {}, state: {} };
  const view: View = { family: node.family, node, kind, element, box: makeBox(), children: [], ...known };
  add(view);
  kind.create?.(view);
  return view;
};

const remove = (view: View) => {
  view.kind.remove?.(view);
  view.element.remove();
  for (const child of view.children) remove(child);
  forget(view);
};

const arrange = (view: View, nodes: Node[]) => {
  const before = view.children;
  const now = nodes.map((node) => node.family.view ?? create(node));
  const kept = new Set(now);
  for (const child of before) {
    if (kept.has(child)) continue;
    view.box.removeChild(child.box);
    remove(child);
    child.box.freeRecursive();
  }
  const rest = before.filter((child) => kept.has(child));
  // Finds the first child that has moved.
  let same = 0;
  while (same < rest.length && rest[same] === now[same]) same += 1;
  for (const child of rest.slice(same)) view.box.removeChild(child.box);
  now.slice(same).forEach((child, index) => {
    child.parent = view;
    view.box.insertChild(child.box, same + index);
  });
  let next: ChildNode | null = null;
  for (const child of [...now].reverse()) {
    if (child.kind.isWindow) continue;
    if (child.element.parentElement !== view.element || child.element.nextSibling !== next)
      view.element.insertBefore(child.element, next);
    next = child.element;
  }
  view.children = now;
};

const pick = (props: Props, isWanted: (name: string) => boolean): Props =>
  Object.fromEntries(Object.entries(props).filter(([name]) => isWanted(name)));

const update = (view: View, node: Node, isNew = false) => {
  const before = view.node;
  if (before === node && !isNew) return;
  const known = isNew ? {} : propsOf(view);
  view.node = node;
  if (isNew || before.props !== node.props) {
    // Values that React has just rendered replace those that were set directly.
    if (view.moved) view.moved = pick(view.moved, (name) => before.props[name] === node.props[name]);
    setStyles(view.box, known, propsOf(view));
    if (!isNew) comeOrGo(view, before.props, node.props);
    dress(view);
  }
  view.kind.update?.(view, isNew ? {} : before.props);
  if (view.kind.isLeaf) return;
  const fresh = new Set(node.children.filter(({ family }) => !family.view));
  if (isNew || before.children !== node.children) arrange(view, node.children);
  for (const child of node.children) update(child.family.view!, child, fresh.has(child));
};

/* Positions */
/** Gives every line at least one pixel: a phone can draw thinner lines than a browser. */
const seen = (length: number) => `${length > 0 ? Math.max(1, length) : 0}px`;
type MovedView = { view: View; frame: Frame };
const place = (view: View, moved: MovedView[], isMoved = false) => {
  const { box, element } = view;
  if (!box.hasNewLayout() && !isMoved) return;
  box.markLayoutSeen();
  const { left, top, width, height } = box.getComputedLayout();
  const frame = { x: left, y: top, width, height };
  const old = view.frame;
  const isChanged = !old || old.x !== left || old.y !== top || old.width !== width || old.height !== height;
  if (isChanged) {
    view.frame = frame;
    const { style } = element;
    // Browsers measure positions from the inner edge of the border.
    const parent = view.parent?.box;
    style.left = view.kind.isWindow ? '0' : `${left - (parent?.getComputedBorder(0) ?? 0)}px`;
    style.top = view.kind.isWindow ? '0' : `${top - (parent?.getComputedBorder(1) ?? 0)}px`;
    style.width = seen(width);
    style.height = seen(height);
    moved.push({ view, frame });
  }
  view.kind.placed?.(view, isChanged);
  for (const child of view.children) place(child, moved);
};

const roots = new Map<number, View>();
const makeRoot = (tag: number) => {
  const family: Family = { tag, name: 'Root', instance: null };
  const view = create({ family, props: {}, children: [] });
  view.element.id = 'root';
  document.body.append(view.element);
  return view;
};

const updateLayout = (view: View) => {
  const moved: MovedView[] = [];
  view.box.setWidth(screen.width);
  view.box.setHeight(screen.height);
  calculateLayout(view.box, screen);
  place(view, moved);
  for (const { view: one, frame } of moved)
    if (one.node.props.onLayout) happen(one.family, 'topLayout', { layout: frame }, 'DEFAULT');
  settle();
  // Some views get another padding after the positions of others are known.
  if (view.box.isDirty()) scheduleLayouts();
};
/** Updates all layouts after the window has changed its size or an animation has moved a view. */
export const updateLayouts = () => {
  for (const root of roots.values()) updateLayout(root);
};
let isWaiting = false;
const scheduleLayouts = () => {
  if (isWaiting) return;
  isWaiting = true;
  queueMicrotask(() => {
    isWaiting = false;
    updateLayouts();
  });
};

const change = (view: View, set: () => void) => {
  const before = propsOf(view);
  set();
  setStyles(view.box, before, propsOf(view));
  dress(view);
  view.kind.update?.(view, before);
  if (view.box.isDirty()) scheduleLayouts();
};
export const move = (view: View | undefined, { style, ...rest }: Props) => {
  if (!view) return;
  const styles = Array.isArray(style) ? Object.assign({}, ...style.flat(9)) : style;
  change(view, () => {
    view.moved = { ...view.moved, ...rest, ...styles };
  });
};
/** Changes a view's styles for a native animation, of which the app isn't informed. */
export const drive = (view: View | undefined, values: Props) => {
  if (!view) return;
  change(view, () => {
    view.driven = { ...view.driven, ...values };
  });
};
/** Ends the changes by a native animation, so that the app's own values apply again. */
export const release = (view: View | undefined, names: string[]) => {
  if (!view?.driven) return;
  change(view, () => {
    view.driven = pick(view.driven!, (name) => !names.includes(name));
  });
};

/** Applies a complete tree from React. */
export const complete = (tag: number, children: Node[]) => {
  const root = roots.get(tag) ?? makeRoot(tag);
  roots.set(tag, root);
  update(root, { ...root.node, children });
  updateLayout(root);
};
/** Removes all views, when Android closes the app's activity. */
export const clear = () => {
  for (const root of roots.values()) remove(root);
  roots.clear();
};

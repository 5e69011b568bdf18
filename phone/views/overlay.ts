import { isIOS } from '../engine/world';
import { screen } from '../screen/size';
import { type Kind, propsOf, type View } from '../screen/view';
import { reportLater } from './reportLater';

/** The duration in milliseconds for which an iPhone's modal moves in or out. */
const moves = ({ animationType = 'none' }: { animationType?: string }) => (isIOS && animationType !== 'none' ? 500 : 0);

/** The modal above each window, also while it is still closing. */
const over = new Map<View | undefined, View>();
const stillMoving = new Set<View | undefined>();
const windowOf = (view?: View): View | undefined =>
  !view?.parent || view.kind.isWindow ? view : windowOf(view.parent);

const open = (view: View) => {
  const below = windowOf(view.parent);
  // An iPhone doesn't report that it refuses to open a modal.
  const isRefused = isIOS && (over.has(below) || stillMoving.has(below));
  view.element.style.visibility = isRefused ? 'hidden' : '';
  if (isRefused) return;
  over.set(below, view);
  stillMoving.add(view);
  setTimeout(
    () => {
      stillMoving.delete(view);
      reportLater(view, 'topShow');
    },
    moves(propsOf(view)),
  );
};
const close = (view: View) => {
  const time = moves(propsOf(view));
  // An iPhone doesn't close a modal that is still opening. It stays, and blocks all presses on the views below.
  if (time && stillMoving.has(view)) {
    const left = document.body.appendChild(document.createElement('div'));
    left.style.cssText = 'position: fixed; inset: 0';
  }
  setTimeout(() => {
    for (const [below, one] of over) if (one === view) over.delete(below);
    reportLater(view, 'topDismiss');
  }, time);
};

/** A modal window over the app's own. */
export const overlay: Kind = {
  isWindow: true,
  create: (view) => {
    document.body.append(view.element);
    view.element.style.position = 'fixed';
  },
  looks: ({ visible }) => ({ display: visible === false ? 'none' : '' }),
  words: () => ({ role: 'dialog', 'aria-modal': 'true' }),
  update: (view, { visible: wasVisible = false }) => {
    const { box } = view;
    const { visible = true } = propsOf(view);
    if (visible && !wasVisible) open(view);
    if (!visible && wasVisible) close(view);
    box.setPositionType(2);
    box.setWidth(screen.width);
    box.setHeight(screen.height);
  },
  remove: close,
};

import type { BackButton } from './types';

/* Browsers don't report a press on the back button, only a move in their history. So the history gets one entry for each
   screen that can be closed, and one more while a handler is registered. When the user moves in the history, the screens
   follow. The address stays the same. */

const handlers: (() => boolean)[] = [];
let screens: { depth: () => number; goBack: (count: number) => void } = { depth: () => 0, goBack: () => undefined };
let following = false;

const entry = () => (history.state?.depth as number | undefined) ?? 0;
const depth = () => screens.depth() + Math.min(handlers.length, 1);

/** While one of the browser's own dialogs is open, nothing behind it closes. */
const isCovered = () => Boolean(document.querySelector('dialog[open]'));
const ask = () => isCovered() || handlers.toReversed().some((handle) => handle());

const follow = () => {
  if (following) return;
  for (let next = entry() + 1; next <= depth(); next++) history.pushState({ depth: next }, '');
  following = entry() > depth();
  if (following) history.go(depth() - entry());
};

addEventListener('popstate', () => {
  const count = depth() - entry();
  if (!following && count > 0 && !ask()) {
    // No screen is left to close, so leave the page.
    if (!screens.depth()) return history.back();
    screens.goBack(count);
  }
  following = false;
  follow();
});

/* Escape closes the menu or dialog that opened last, but never a screen. The browser closes its own dialogs by itself. */
let isEscapeTaken = false;
const takeEscape = (event: KeyboardEvent) => {
  if (event.key !== 'Escape') return;
  const isInDialog = event.target instanceof Element && event.target.closest('dialog');
  if (event.type === 'keydown' && !event.repeat) isEscapeTaken = !isInDialog && ask();
  // Hide the event from React Native's modals. They close at the `keyup` event, so one press of Escape would close two things.
  if (isEscapeTaken) event.stopPropagation();
};
addEventListener('keydown', takeEscape, { capture: true });
addEventListener('keyup', takeEscape, { capture: true });

export const backButton: BackButton = {
  onPress(handler) {
    handlers.push(handler);
    follow();
    return () => {
      handlers.splice(handlers.indexOf(handler), 1);
      follow();
    };
  },
  press: ask,
  follow(newDepth, goBack) {
    screens = { depth: newDepth, goBack };
    follow();
    return follow;
  },
};

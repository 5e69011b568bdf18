import type { BackButton } from './types';

/*
 * The browser only tells that it has moved within its history. So the history gets one entry for each screen that can be
 * gone back to, and one more while someone listens to the button; what the user does there is done to the screens. The
 * address stays the same.
 */

const handlers: (() => boolean)[] = [];
let screens: { depth: () => number; goBack: (count: number) => void } = { depth: () => 0, goBack: () => undefined };
let following = false;

const entry = () => (history.state?.depth as number | undefined) ?? 0;
const depth = () => screens.depth() + Math.min(handlers.length, 1);

const follow = () => {
  if (following) return;
  for (let next = entry() + 1; next <= depth(); next++) history.pushState({ depth: next }, '');
  following = entry() > depth();
  if (following) history.go(depth() - entry());
};

addEventListener('popstate', () => {
  const count = depth() - entry();
  if (!following && count > 0 && !handlers.toReversed().some((handle) => handle())) {
    // Nothing of the app is left to go back to, so the page is.
    if (!screens.depth()) return history.back();
    screens.goBack(count);
  }
  following = false;
  follow();
});

export const backButton: BackButton = {
  onPress(handler) {
    handlers.push(handler);
    follow();
    return () => {
      handlers.splice(handlers.indexOf(handler), 1);
      follow();
    };
  },
  follow(newDepth, goBack) {
    screens = { depth: newDepth, goBack };
    follow();
    return follow;
  },
};

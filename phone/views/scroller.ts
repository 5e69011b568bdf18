import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { whenPlaced } from '../screen/layout';
import { type Kind, propsOf, type View } from '../screen/view';
import { refreshWhenPulled } from './refresh';

/* Scroll views. They use the browser's scrolling and report it as a phone does. */

/** The time and the position of the last report, and the position at which to start. */
type State = {
  reportedAt?: number;
  place?: string;
  start?: { x?: number; y?: number };
  height?: number;
  isDragged?: boolean;
};
const contentOf = ({ children }: View) => children.find(({ family }) => /ContentView$|^RCTView$/.test(family.name));
/** True for a horizontal scroll view. On an iPhone, that depends on whether the content is wider. */
const isAcross = (view: View) =>
  isIOS ? (contentOf(view)?.frame?.width ?? 0) > (view.frame?.width ?? 0) : /Horizontal/.test(view.family.name);

const describe = (view: View) => {
  const { element, frame } = view;
  const content = contentOf(view)?.frame;
  return {
    contentOffset: { x: element.scrollLeft, y: element.scrollTop },
    contentSize: { width: content?.width ?? 0, height: content?.height ?? 0 },
    layoutMeasurement: { width: frame?.width ?? 0, height: frame?.height ?? 0 },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    responderIgnoreScroll: true,
    velocity: { x: 0, y: 0 },
  };
};
const reportScroll = (view: View, event: string) => happen(view.family, event, describe(view), 'CONTINUOUS');
/** Reports each position only once, because a list counts the reports. */
const reportPosition = (view: View<State>) => {
  const place = `${view.element.scrollLeft} ${view.element.scrollTop}`;
  if (place === view.state.place) return;
  view.state.place = place;
  reportScroll(view, 'topScroll');
};

/**
 * Limits scroll events to the interval that the app requests. With a negative interval, an iPhone reports only the first one.
 */
const isReportDue = (view: View<State>) => {
  const wait = Number(propsOf(view).scrollEventThrottle) || 0;
  const least = isIOS && wait < 0 ? Number.POSITIVE_INFINITY : wait <= 17 ? 0 : wait;
  const now = performance.now();
  const isDue = now - (view.state.reportedAt ?? Number.NEGATIVE_INFINITY) >= least;
  if (isDue) view.state.reportedAt = now;
  return isDue;
};

/** The size of a page in points. A pager or a picker wheel always stops at a whole page. */
export const pageOf = (view: View): number => {
  const { pagingEnabled, snapToInterval } = propsOf(view);
  const { clientWidth, clientHeight } = view.element;
  return snapToInterval || (pagingEnabled && (isAcross(view) ? clientWidth : clientHeight)) || 1;
};
/** Scrolls to the nearest page. Returns false if the view is already there. */
const snap = (view: View) => {
  const { element } = view;
  const [now, end] = isAcross(view)
    ? [element.scrollLeft, element.scrollWidth - element.clientWidth]
    : [element.scrollTop, element.scrollHeight - element.clientHeight];
  const page = pageOf(view);
  const goal = Math.min(Math.round(now / page) * page, end);
  if (Math.abs(goal - now) < 1) return false;
  element.scrollTo({ [isAcross(view) ? 'left' : 'top']: goal, behavior: 'smooth' });
  return true;
};

const scrollTo = (view: View, x: number, y: number, isAnimated: boolean) =>
  view.element.scrollTo({ left: x, top: y, behavior: isAnimated ? 'smooth' : 'instant' });

/** Keeps the visible items in place when new ones appear above them. */
const holdPlace = (view: View<State>, { minIndexForVisible = 0, autoscrollToTopThreshold }: Record<string, number>) => {
  const { element } = view;
  const { scrollLeft, scrollTop } = element;
  const isWide = isAcross(view);
  const first = contentOf(view)
    ?.children.slice(minIndexForVisible)
    .find(({ frame }) => frame && (isWide ? frame.x + frame.width > scrollLeft : frame.y + frame.height > scrollTop));
  const before = first?.frame;
  if (!first || !before) return;
  whenPlaced(() => {
    const { x, y } = first.frame ?? before;
    const [left, top] = [isWide ? x - before.x : 0, isWide ? 0 : y - before.y];
    if (!left && !top) return;
    element.scrollBy({ left, top, behavior: 'instant' });
    // Reports the new position at once: the list waits for it before it renders other rows, and the browser's own event comes
    // late.
    reportPosition(view);
    if (autoscrollToTopThreshold !== undefined && (isWide ? scrollLeft : scrollTop) <= autoscrollToTopThreshold)
      scrollTo(view, 0, 0, true);
  });
};

const isFlipped = (element: Element | null): boolean => {
  let sign = 1;
  for (let at = element; at; at = at.parentElement)
    sign *= /scaleY\(-1\)|scale\(-1\)/.test((at as HTMLElement).style.transform) ? -1 : 1;
  return sign < 0;
};
/**
 * Corrects the scrolling of lists that grow from their end. They are drawn upside down, so the browser would scroll in the
 * wrong direction.
 */
const scrollFlipped = (element: HTMLElement) => {
  element.addEventListener(
    'wheel',
    (event) => {
      if (!isFlipped(element)) return;
      event.preventDefault();
      element.scrollBy({ top: -event.deltaY, left: event.deltaX });
    },
    { passive: false },
  );
  let last: number | undefined;
  element.addEventListener(
    'touchstart',
    ({ touches }) => {
      last = isFlipped(element) ? touches[0].clientY : undefined;
    },
    { passive: true },
  );
  element.addEventListener(
    'touchmove',
    (event) => {
      if (last === undefined) return;
      event.preventDefault();
      element.scrollBy({ top: event.touches[0].clientY - last, behavior: 'instant' });
      last = event.touches[0].clientY;
    },
    { passive: false },
  );
};

export const scroller: Kind<State> = {
  create: (view) => {
    const { element, state } = view;
    element.classList.add('scroll');
    scrollFlipped(element);
    refreshWhenPulled(view);
    /** The event that moves the view, from a finger or a mouse wheel. `undefined` if the view moves by itself. */
    let mover: string | undefined;
    const begin = ({ type }: Event) => {
      mover = type;
    };
    element.addEventListener('touchmove', begin, { passive: true });
    element.addEventListener('wheel', begin, { passive: true });
    element.addEventListener('scroll', () => {
      if (mover && !state.isDragged) {
        state.isDragged = true;
        // On Android, React Native does this itself.
        if (isIOS && mover === 'touchmove' && (propsOf(view).keyboardDismissMode ?? 'none') !== 'none')
          (document.activeElement as HTMLElement).blur();
        reportScroll(view, 'topScrollBeginDrag');
      }
      if (isReportDue(view)) reportPosition(view);
    });
    element.addEventListener('scrollend', () => {
      if (mover === 'touchmove' && snap(view)) return;
      reportPosition(view);
      if (state.isDragged) {
        reportScroll(view, 'topScrollEndDrag');
        reportScroll(view, 'topMomentumScrollBegin');
      }
      reportScroll(view, 'topMomentumScrollEnd');
      state.isDragged = false;
      mover = undefined;
    });
  },
  update: (view, before) => {
    const { scrollEnabled, contentOffset } = propsOf(view);
    view.element.classList.toggle('still', scrollEnabled === false);
    if (contentOffset && contentOffset !== before.contentOffset) view.state.start = contentOffset;
  },
  placed: (view) => {
    const { start } = view.state;
    view.state.start = undefined;
    if (start) whenPlaced(() => scrollTo(view, start.x ?? 0, start.y ?? 0, false));
    const { height = 0 } = view.frame ?? {};
    // When the keyboard makes a scroll view smaller, Android keeps the focused field visible.
    const field = document.activeElement;
    if (!isIOS && height < (view.state.height ?? 0) && field !== view.element && view.element.contains(field))
      whenPlaced(() => field?.scrollIntoView({ block: 'nearest' }));
    view.state.height = height;
    const { maintainVisibleContentPosition: kept } = propsOf(view);
    if (kept) holdPlace(view, kept);
  },
  commands: {
    scrollTo,
    scrollToEnd: (view, isAnimated: boolean) => scrollTo(view, isAcross(view) ? 1e9 : 0, 1e9, isAnimated),
  },
};

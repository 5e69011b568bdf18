import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { whenPlaced } from '../screen/layout';
import { type Kind, propsOf, type View } from '../screen/view';
import { refreshWhenPulled } from './refresh';

/* Scrollers, which really scroll, and say so as the phone does. */

const describe = ({ element, children, frame }: View) => {
  const content = children.find(({ family }) => /ScrollContentView$|^RCTView$/.test(family.name))?.frame;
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
const tellScroll = (view: View, event: string) => happen(view.family, event, describe(view), 'CONTINUOUS');

/** At most one event in as many milliseconds as the app asks for. An iPhone tells only the first when it asks for less than none. */
const mayTell = (view: View) => {
  const wait = Number(propsOf(view).scrollEventThrottle) || 0;
  const now = performance.now();
  const isTooSoon =
    now - (view.state.told ?? -1e9) < (isIOS && wait < 0 ? Number.POSITIVE_INFINITY : wait <= 17 ? 0 : wait);
  if (!isTooSoon) view.state.told = now;
  return !isTooSoon;
};

const scrollTo = (view: View, x: number, y: number, isAnimated: boolean) =>
  view.element.scrollTo({ left: x, top: y, behavior: isAnimated ? 'smooth' : 'instant' });

/** What is being read stays where it is when something comes in above it. */
const holdPlace = (view: View, { minIndexForVisible = 0, autoscrollToTopThreshold }: Record<string, number>) => {
  const { element } = view;
  const { scrollLeft, scrollTop } = element;
  const rows =
    view.children.find(({ family }) => /ContentView$/.test(family.name) || family.name === 'RCTView')?.children ?? [];
  const isAcross = /Horizontal/.test(view.family.name) || propsOf(view).horizontal;
  const first = rows
    .slice(minIndexForVisible)
    .find(({ frame }) => frame && (isAcross ? frame.x + frame.width > scrollLeft : frame.y + frame.height > scrollTop));
  const before = first?.frame;
  if (!first || !before) return;
  whenPlaced(() => {
    const { x, y } = first.frame ?? before;
    const [left, top] = [isAcross ? x - before.x : 0, isAcross ? 0 : y - before.y];
    if (!left && !top) return;
    element.scrollBy({ left, top, behavior: 'instant' });
    // The list waits for it before it draws other rows, and the browser is late with its own word.
    tellScroll(view, 'topScroll');
    if (autoscrollToTopThreshold !== undefined && (isAcross ? scrollLeft : scrollTop) <= autoscrollToTopThreshold)
      scrollTo(view, 0, 0, true);
  });
};

const isFlipped = (element: Element | null): boolean => {
  let sign = 1;
  for (let at = element; at; at = at.parentElement)
    sign *= /scaleY\(-1\)|scale\(-1\)/.test((at as HTMLElement).style.transform) ? -1 : 1;
  return sign < 0;
};
/** A list that grows from its end is drawn upside down. There the browser would scroll the other way. */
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

export const scroller: Kind = {
  create: (view) => {
    const { element, state } = view;
    element.classList.add('scroll');
    scrollFlipped(element);
    refreshWhenPulled(view);
    /** What scrolls it: a finger, or the wheel of a mouse. Without either it rolls on. */
    let mover: string | undefined;
    const begin = ({ type }: Event) => {
      mover = type;
    };
    element.addEventListener('touchmove', begin, { passive: true });
    element.addEventListener('wheel', begin, { passive: true });
    element.addEventListener('scroll', () => {
      if (mover && !state.isDragged) {
        state.isDragged = true;
        // Android leaves this to React Native.
        if (isIOS && mover === 'touchmove' && (propsOf(view).keyboardDismissMode ?? 'none') !== 'none')
          (document.activeElement as HTMLElement).blur();
        tellScroll(view, 'topScrollBeginDrag');
      }
      if (mayTell(view)) tellScroll(view, 'topScroll');
    });
    element.addEventListener('scrollend', () => {
      tellScroll(view, 'topScroll');
      if (state.isDragged) {
        tellScroll(view, 'topScrollEndDrag');
        tellScroll(view, 'topMomentumScrollBegin');
      }
      tellScroll(view, 'topMomentumScrollEnd');
      state.isDragged = false;
      mover = undefined;
    });
  },
  update: (view, before) => {
    const { scrollEnabled, contentOffset, pagingEnabled, horizontal, snapToInterval } = propsOf(view);
    view.element.classList.toggle('still', scrollEnabled === false);
    const isAcross = horizontal || /Horizontal/.test(view.family.name);
    view.element.style.scrollSnapType = pagingEnabled || snapToInterval ? `${isAcross ? 'x' : 'y'} mandatory` : '';
    if (contentOffset && contentOffset !== before.contentOffset) view.state.start = contentOffset;
  },
  placed: (view) => {
    const { start } = view.state;
    view.state.start = undefined;
    if (start) whenPlaced(() => scrollTo(view, start.x ?? 0, start.y ?? 0, false));
    const { height = 0 } = view.frame ?? {};
    // Android keeps the field that is written in in sight, when the keyboard takes a part of its scroller.
    const field = document.activeElement;
    if (!isIOS && height < view.state.height && field !== view.element && view.element.contains(field))
      whenPlaced(() => field?.scrollIntoView({ block: 'nearest' }));
    view.state.height = height;
    const { maintainVisibleContentPosition: kept } = propsOf(view);
    if (kept) holdPlace(view, kept);
  },
  commands: {
    scrollTo: (view, x: number, y: number, isAnimated: boolean) => scrollTo(view, x, y, isAnimated),
    scrollToEnd: (view, isAnimated: boolean) =>
      scrollTo(view, propsOf(view).horizontal || /Horizontal/.test(view.family.name) ? 1e9 : 0, 1e9, isAnimated),
  },
};

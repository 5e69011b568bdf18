import { type MeasureOnSuccessCallback, UIManager } from 'react-native';

type Place = { left: number; top: number };

/**
 * Returns a function that finds a view's position on the page. It ignores a running slide animation, because hints should point
 * to the final position.
 */
const findPlaces = () => {
  const known = new Map<Element | null, Place>([[null, { left: -window.scrollX, top: -window.scrollY }]]);
  const placeOf = (view: HTMLElement): Place => {
    const around = view.offsetParent as HTMLElement | null;
    const { left, top } = known.get(around) ?? placeWithin(around as HTMLElement);
    return { left: left + view.offsetLeft, top: top + view.offsetTop };
  };
  /** Returns the position at which the content of a view begins, inside its border and moved by its scroll position. */
  const placeWithin = (view: HTMLElement) => {
    const { left, top } = placeOf(view);
    const place = { left: left + view.clientLeft - view.scrollLeft, top: top + view.clientTop - view.scrollTop };
    known.set(view, place);
    return place;
  };
  return placeOf;
};

let waiting: { view: HTMLElement; callback: MeasureOnSuccessCallback }[] = [];

const measureAll = () => {
  const views = waiting.filter(({ view }) => view.isConnected);
  // Empty the list before measuring, so that an error can't stop later measurements.
  waiting = [];
  const placeOf = findPlaces();
  const measured = views.map(({ view, callback }) => {
    const { left, top } = placeOf(view);
    const around = placeOf(view.parentElement as HTMLElement);
    const { offsetWidth, offsetHeight } = view;
    return () => callback(left - around.left, top - around.top, offsetWidth, offsetHeight, left, top);
  });
  // Each callback runs on its own, so that an error in one doesn't stop the others.
  for (const report of measured) queueMicrotask(report);
};

/**
 * Measures all views that ask for their position at the same moment together. React Native for Web would measure them one by
 * one and go through all their parents each time, which took two milliseconds per view on a cheap phone.
 */
export const measureTogether = () =>
  Object.assign(UIManager, {
    measure(view: HTMLElement | null, callback: MeasureOnSuccessCallback) {
      if (!view) return;
      if (!waiting.length) setTimeout(measureAll);
      waiting.push({ view, callback });
    },
  });

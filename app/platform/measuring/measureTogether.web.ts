import { type MeasureOnSuccessCallback, UIManager } from 'react-native';

type Place = { left: number; top: number };

/** Where views lie on the page. What still slides in counts as being there, which is where hints are to point. */
const findPlaces = () => {
  const known = new Map<Element | null, Place>([[null, { left: -window.scrollX, top: -window.scrollY }]]);
  const placeOf = (view: HTMLElement): Place => {
    const around = view.offsetParent as HTMLElement | null;
    const { left, top } = known.get(around) ?? placeWithin(around as HTMLElement);
    return { left: left + view.offsetLeft, top: top + view.offsetTop };
  };
  /** Where the content of a view begins. */
  const placeWithin = (view: HTMLElement) => {
    const { left, top } = placeOf(view);
    const place = { left: left + view.clientLeft - view.scrollLeft, top: top + view.clientTop - view.scrollTop };
    known.set(view, place);
    return place;
  };
  return placeOf;
};

let waiting: { view: HTMLElement; tell: MeasureOnSuccessCallback }[] = [];

const measureAll = () => {
  const views = waiting.filter(({ view }) => view.isConnected);
  // First of all: whatever happens here, the next ones are measured.
  waiting = [];
  const placeOf = findPlaces();
  const measured = views.map(({ view, tell }) => {
    const { left, top } = placeOf(view);
    const around = placeOf(view.parentElement as HTMLElement);
    const { offsetWidth, offsetHeight } = view;
    return () => tell(left - around.left, top - around.top, offsetWidth, offsetHeight, left, top);
  });
  // Each by itself: one that fails keeps nothing from the others.
  for (const tell of measured) queueMicrotask(tell);
};

/**
 * React Native for Web goes up the whole page twice for each view that wants to know its layout, as all pictures do: on a
 * cheap phone that took two milliseconds for each. Here those of one moment go up together.
 */
export const measureTogether = () =>
  Object.assign(UIManager, {
    measure(view: HTMLElement | null, tell: MeasureOnSuccessCallback) {
      if (!view) return;
      if (!waiting.length) setTimeout(measureAll);
      waiting.push({ view, tell });
    },
  });

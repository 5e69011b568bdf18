import type { FetchAhead } from './types';

// Safari has no word for being idle.
const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200));

/** Held on to, since a browser without a connection shows only the pictures that a page has in use. */
const pictures: HTMLImageElement[] = [];
const fetchPictures = () => {
  const made = require.context('../../assets/made', true, /^[^@]+\.png$/);
  for (const name of made.keys()) {
    const picture = new Image();
    picture.src = made(name).uri;
    pictures.push(picture);
  }
};

/** One piece after the other, whenever the browser has nothing better to do. */
export const fetchAhead: FetchAhead = ([next, ...rest]) => {
  whenIdle(async () => {
    await next?.();
    if (rest.length) fetchAhead(rest);
    else fetchPictures();
  });
};

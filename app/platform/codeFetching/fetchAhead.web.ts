import { sandbox } from '@/platform/sandbox/sandbox';
import type { FetchAhead } from './types';

declare global {
  /** Where the sandbox has the app fetch nothing ahead by itself: does it now, and ends when all is there. */
  var quillmoorFetchAhead: (() => Promise<void>) | undefined;
}

// Safari has no word for being idle.
const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200));
const idle = () => new Promise<void>((resolve) => whenIdle(() => resolve()));

/** Held on to, since a browser without a connection shows only the pictures that a page has in use. */
const pictures: HTMLImageElement[] = [];
const fetchPictures = () => {
  const made = require.context('../../assets/made', true, /^[^@]+\.png$/);
  const fetches = made.keys().map((name: string) => {
    const picture = new Image();
    pictures.push(picture);
    return new Promise((resolve) => {
      picture.onload = resolve;
      picture.onerror = resolve;
      picture.src = made(name).uri;
    });
  });
  return Promise.all(fetches);
};

/** One piece after the other, whenever the browser has nothing better to do. */
const fetchAll = async (fetches: Parameters<FetchAhead>[0]) => {
  for (const fetch of fetches) {
    await idle();
    await fetch?.();
  }
  await idle();
  await fetchPictures();
};

export const fetchAhead: FetchAhead = (fetches) => {
  if (!sandbox?.fetchesWhenTold) {
    fetchAll(fetches);
    return;
  }
  let all: Promise<void> | undefined;
  globalThis.quillmoorFetchAhead = () => {
    all ??= fetchAll(fetches);
    return all;
  };
};

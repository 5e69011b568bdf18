import { sandbox } from '@/platform/sandbox/sandbox';
import { fetchScreens } from './fetchCode.web';
import type { FetchAhead } from './types';

declare global {
  /** Where the sandbox has the app fetch nothing ahead by itself: does it now, and ends when all is there. */
  var quillmoorFetchAhead: (() => Promise<void>) | undefined;
  /** Where the build has listed the drawn pictures. A development server builds no list. */
  var quillmoorPictures: string | undefined;
}

// Safari has no word for being idle.
const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200));
// Where something moves all the time, a slow device is never idle.
const idle = () => new Promise<void>((resolve) => whenIdle(() => resolve(), { timeout: 1000 }));

/** Held on to, since a browser without a connection shows only the pictures that a page has in use. */
const pictures: HTMLImageElement[] = [];
const fetchPictures = async () => {
  if (!globalThis.quillmoorPictures) return;
  const addresses: string[] = await fetch(globalThis.quillmoorPictures)
    .then((list) => list.json())
    .catch(() => []);
  const scale = devicePixelRatio > 2 ? '@3x' : devicePixelRatio > 1 ? '@2x' : '';
  const fetches = addresses.map((address) => {
    const picture = new Image();
    pictures.push(picture);
    return new Promise((resolve) => {
      picture.onload = resolve;
      picture.onerror = resolve;
      picture.src = `${address}${scale}.png`;
    });
  });
  await Promise.all(fetches);
};

const fetchAll = async (untilAllowed?: () => Promise<void>) => {
  await fetchScreens(untilAllowed);
  await untilAllowed?.();
  await fetchPictures();
};

export const fetchAhead: FetchAhead = () => {
  if (!sandbox?.fetchesWhenTold) {
    fetchAll(idle);
    return;
  }
  let all: Promise<void> | undefined;
  globalThis.quillmoorFetchAhead = () => {
    all ??= fetchAll();
    return all;
  };
};

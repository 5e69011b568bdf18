import { sandbox } from '@/platform/sandbox/sandbox';
import { fetchScreens } from './fetchCode.web';
import type { FetchAhead } from './types';

declare global {
  /**
   * Fetches all code and pictures now, and resolves when they have loaded. Exists only if the sandbox's option
   * `prefetchesOnDemand` is set.
   */
  var quillmoorFetchAhead: (() => Promise<void>) | undefined;
  /** The address of the build's list of pictures. A development server has no list. */
  var quillmoorPictures: string | undefined;
}

// Safari has no `requestIdleCallback`.
const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200));
// The timeout is for slow devices, which are never idle during an animation.
const idle = () => new Promise<void>((resolve) => whenIdle(() => resolve(), { timeout: 1000 }));

/** Keeps the pictures in memory, since without a connection a browser only shows pictures that the page still uses. */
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
  if (!sandbox?.prefetchesOnDemand) {
    fetchAll(idle);
    return;
  }
  let all: Promise<void> | undefined;
  globalThis.quillmoorFetchAhead = () => {
    all ??= fetchAll();
    return all;
  };
};

import type { LostPhoto } from './types';

/** An iPhone's library is a part of the app while it is open, and a browser's file dialog one of the page. */
export const lostPhoto: LostPhoto = {
  expect: async () => undefined,
  forget: async () => undefined,
  shownAnew: () => undefined,
  take: async () => undefined,
};

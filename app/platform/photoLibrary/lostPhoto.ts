import type { LostPhoto } from './types';

/**
 * Does nothing: on an iPhone the photo library is a part of the running app, and in a browser the file dialog is a part of the
 * page.
 */
export const lostPhoto: LostPhoto = {
  expect: async () => undefined,
  forget: async () => undefined,
  handleNewWindow: () => undefined,
  take: async () => undefined,
};

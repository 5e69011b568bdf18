import { appState } from './appState';

/**
 * Resolves the next time the app comes to the foreground, also if it was started in the background and has never been in the
 * foreground.
 */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    const stop = appState.listen((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

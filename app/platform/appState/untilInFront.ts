import { appState } from './appState';

/**
 * Resolves the next time the app comes to the foreground. If the app was started in the background, this is its first
 * time there.
 */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    const stop = appState.listen((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

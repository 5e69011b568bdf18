import { appState } from './appState';

/** Resolves as soon as the app becomes active, also for the first time. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    const stop = appState.listen((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

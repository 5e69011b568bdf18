import { appState } from './appState';

/** Ends when the user comes to the app, also for the first time. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    const stop = appState.listen((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

import { appState } from './appState';

/** Resolves when the app next becomes active. This can also be the first time after its start. */
export const untilInFront = () =>
  new Promise<void>((resolve) => {
    const stop = appState.listen((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });

let holders = 0;
let onLetGo: (() => void)[] = [];

/**
 * Keeps the app from starting anew by itself, for a newer version or another time zone, until the function that it gives is
 * called: somebody speaks, pays, or is timed. What a new start brings back needs none of it.
 */
export const holdRestart = () => {
  holders += 1;
  return () => {
    holders -= 1;
    if (holders) return;
    for (const tell of onLetGo) tell();
    onLetGo = [];
  };
};

export const isRestartHeld = () => holders > 0;
export const untilLetGo = () =>
  new Promise<void>((resolve) => {
    if (isRestartHeld()) onLetGo.push(resolve);
    else resolve();
  });

let holders = 0;
let onLetGo: (() => void)[] = [];

/**
 * Prevents automatic restarts, for a newer version or another time zone, until the returned function is called. For calls,
 * payments and timers. Not needed for anything that a restart restores.
 */
export const holdRestart = () => {
  holders += 1;
  return () => {
    holders -= 1;
    if (holders) return;
    for (const callback of onLetGo) callback();
    onLetGo = [];
  };
};

export const isRestartHeld = () => holders > 0;
export const untilLetGo = () =>
  new Promise<void>((resolve) => {
    if (isRestartHeld()) onLetGo.push(resolve);
    else resolve();
  });

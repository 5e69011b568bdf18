let keepers = 0;
let onLetGo: (() => void)[] = [];

/**
 * Keeps the page until the function that it gives is called, also where a newer version has taken its code's place: somebody
 * speaks, or pays. What a new start brings back needs none of it.
 */
export const keepVersion = () => {
  keepers += 1;
  return () => {
    keepers -= 1;
    if (keepers) return;
    for (const tell of onLetGo) tell();
    onLetGo = [];
  };
};

export const isVersionKept = () => keepers > 0;
export const untilLetGo = () =>
  new Promise<void>((resolve) => {
    if (isVersionKept()) onLetGo.push(resolve);
    else resolve();
  });

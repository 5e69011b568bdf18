/** In milliseconds. A page or app in the background doesn't draw anything, so this doesn't wait longer. */
const PATIENCE = 100;

/** Resolves when everything that has rendered is visible on the screen. Work that starts earlier would delay that. */
export const untilDrawn = () =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, PATIENCE);
    requestAnimationFrame(() => {
      clearTimeout(timer);
      // The frame is drawn after all its callbacks have run.
      setTimeout(resolve);
    });
  });

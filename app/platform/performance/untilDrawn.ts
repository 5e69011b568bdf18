/** In milliseconds. The longest wait, because a page or app in the background never draws anything. */
const PATIENCE = 100;

/** Resolves when everything that has rendered is visible on the screen. Work that starts earlier would delay that. */
export const untilDrawn = () =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, PATIENCE);
    requestAnimationFrame(() => {
      clearTimeout(timer);
      // This callback runs just before the frame is drawn. So resolve in the next task, which runs after that.
      setTimeout(resolve);
    });
  });

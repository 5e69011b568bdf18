/** Milliseconds. What isn't in front isn't drawn, and nobody waits for it. */
const PATIENCE = 100;

/** Ends once what has been rendered is to be seen. Work that begins earlier keeps it from the screen. */
export const untilDrawn = () =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, PATIENCE);
    requestAnimationFrame(() => {
      clearTimeout(timer);
      // The frame is drawn after all that was asked for it.
      setTimeout(resolve);
    });
  });

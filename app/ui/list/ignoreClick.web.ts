/** Ignores the click at the end of a drag. Browsers send a click whenever the mouse button is released. */
export const ignoreClick = () => {
  const drag = new AbortController();
  const options = { capture: true, signal: drag.signal };
  const ignore = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  const end = () => drag.abort();
  window.addEventListener('click', ignore, options);
  // The click follows directly after the button is released.
  window.addEventListener('pointerup', () => setTimeout(end), options);
  window.addEventListener('pointercancel', end, options);
  // A drag with two fingers on a trackpad uses no button, so no click follows. Then the next press must work.
  window.addEventListener('pointerdown', end, options);
};

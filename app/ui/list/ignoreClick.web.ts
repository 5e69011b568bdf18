/** To a browser, a mouse that is let go after dragging something has clicked on it. */
export const ignoreClick = () => {
  const drag = new AbortController();
  const options = { capture: true, signal: drag.signal };
  const ignore = (event: Event) => {
    event.stopPropagation();
    event.preventDefault();
  };
  const end = () => drag.abort();
  window.addEventListener('click', ignore, options);
  // The click comes right after the button is let go.
  window.addEventListener('pointerup', () => setTimeout(end), options);
  window.addEventListener('pointercancel', end, options);
  // Two fingers on a trackpad drag without a button: the next press is one of its own.
  window.addEventListener('pointerdown', end, options);
};

/** To a browser, a mouse that is let go after dragging something has clicked on it. */
export const ignoreClick = () => {
  const drag = new AbortController();
  const options = { capture: true, signal: drag.signal };
  // The click comes right after the button is let go.
  const end = () => setTimeout(() => drag.abort());
  window.addEventListener('click', (event) => event.stopPropagation(), options);
  window.addEventListener('pointerup', end, options);
  window.addEventListener('pointercancel', end, options);
};

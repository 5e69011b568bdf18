const controls = '[role=checkbox], [role=menuitemradio], [role=radio], [role=switch], [role=tab]';

/** React Native for Web lets the space bar press buttons only. On other controls it would scroll the page. */
export const pressWithSpace = () =>
  document.addEventListener('keydown', (event) => {
    const { key, repeat, target } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(controls)) return;
    event.preventDefault();
    if (!repeat) target.click();
  });

const controls = '[role=checkbox], [role=menuitemradio], [role=radio], [role=switch], [role=tab]';

/**
 * Lets the space bar press all controls. React Native for Web supports that only for buttons, and on other controls the key
 * would scroll the page.
 */
export const pressWithSpace = () =>
  document.addEventListener('keydown', (event) => {
    const { key, repeat, target } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(controls)) return;
    event.preventDefault();
    if (!repeat) target.click();
  });

import { emit } from '../engine/engine';
import { isIOS, phone } from '../engine/world';
import { happen } from '../screen/events';
import { familyAt } from '../screen/view';
import { putAway } from './keyboard';

/** Presses the front screen's own button for going back, as soon as it appears. An iPhone has no such button itself. */
const pressWayBack = (tries = 20) => {
  const all = [...document.querySelectorAll<HTMLElement>('[aria-label], [role=button]')];
  const buttons = all.filter(
    (one) => !one.ariaDisabled && /^(Back|Cancel|Close|Go back|Skip)$/.test(one.ariaLabel ?? one.textContent),
  );
  const isInFront = (button: HTMLElement) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  const button = buttons.findLast(isInFront);
  if (button) button.click();
  else if (tries) setTimeout(pressWayBack, 100, tries - 1);
};

/**
 * Simulates Android's back button. It first closes the keyboard. Otherwise only the topmost dialog or screen gets the event.
 */
const pressAndroidsButton = () => {
  if (putAway()) return;
  const dialog = [...document.querySelectorAll('dialog[open]')].at(-1);
  if (dialog) return dialog.dispatchEvent(new Event('cancel', { cancelable: true }));
  const window = [...document.querySelectorAll<HTMLElement>('[data-view$=ModalHostView]')].findLast(
    ({ style }) => style.display !== 'none',
  );
  const family = familyAt(window ?? null);
  if (family) happen(family, 'topRequestClose');
  else emit('hardwareBackPress');
};

/**
 * Connects the browser's back button to the simulated phone. The history always contains one more entry, so that the button
 * never leaves the page.
 */
export const watchBack = () => {
  let address = location.href;
  const stay = () => history.pushState({ phone: true }, '', address);
  if (!history.state?.phone) stay();
  phone.history = {
    replaceState: (_state: unknown, title: string, next: string) => {
      history.replaceState({ phone: true }, title, next);
      address = location.href;
    },
  };
  addEventListener('popstate', () => {
    stay();
    if (isIOS) pressWayBack();
    else pressAndroidsButton();
  });
};

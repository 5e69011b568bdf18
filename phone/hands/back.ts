import { emit } from '../engine/engine';
import { isIOS, phone } from '../engine/world';
import { happen } from '../screen/events';
import { familyAt } from '../screen/view';
import { putAway } from './keyboard';

/** An iPhone has no button for "back", so its user presses the one that the screen in front has, once it's there. */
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

/** The keyboard goes first. Then what lies on top hears of Android's button, and nothing below it. */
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

/** The browser's button for "back" is Android's. There is always one more step back in the history. */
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

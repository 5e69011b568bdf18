import { emit } from '../engine/engine';
import { isIOS, phone } from '../engine/world';

/** An iPhone has no button for "back", so its user presses the one that the screen in front has, once it's there. */
const pressWayBack = (tries = 20) => {
  const all = [...document.querySelectorAll<HTMLElement>('[aria-label], [role=button]')];
  const buttons = all.filter((one) => /^(Back|Cancel|Close|Go back|Skip)$/.test(one.ariaLabel ?? one.textContent));
  const isInFront = (button: HTMLElement) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  const button = buttons.findLast(isInFront);
  if (button) button.click();
  else if (tries) setTimeout(pressWayBack, 100, tries - 1);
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
    else emit('hardwareBackPress');
  });
};

/*
 * Builds a banner from plain DOM elements and appends it to the page. A press on the text, or on
 * an action without a placeholder, removes the banner and reports the press. An action with a
 * placeholder first replaces the buttons with a text field, and reports when that form is
 * submitted. A banner that nobody touches goes by itself.
 */
import type { LocalNotification, QuickAction } from './types';

/**
 * In milliseconds. Opening a text field ends this limit.
 */
const SHOWN_FOR = 8000;

const style = `
  .notification { position: fixed; z-index: 2147483647; top: max(12px, env(safe-area-inset-top)); left: 50%; box-sizing: border-box; width: min(420px, 100vw - 24px); transform: translateX(-50%); padding: 14px 18px; border-radius: 20px; background: #fbfbfbf2; box-shadow: 0 6px 24px #0003; color: #1c1b1f; font: 15px/20px -apple-system, Roboto, 'Helvetica Neue', Arial, sans-serif; animation: notification .3s ease-out }
  .notification button { border: 0; padding: 0; background: none; color: inherit; font: inherit; text-align: start; white-space: pre-wrap; overflow-wrap: anywhere; cursor: pointer }
  .notification b { display: block; font-weight: 600 }
  .notification img { display: block; width: 100%; max-height: 160px; margin-top: 8px; border-radius: 12px; object-fit: cover }
  .notification form { display: flex; gap: 20px; margin-top: 10px }
  .notification form button { color: #0a6cd6 }
  .notification input { flex: 1; min-width: 0; border: 1px solid #0003; border-radius: 10px; padding: 4px 10px; font: inherit }
  @keyframes notification { from { transform: translate(-50%, -120%) } }
`;

/**
 * Assigns DOM properties, not attributes, hence names like `className` and `onclick`. Strings
 * become text nodes, so a title with "<b>" in it appears literally.
 */
const make = <Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  properties: object,
  ...content: (Node | string)[]
): HTMLElementTagNameMap[Name] => {
  const element = document.createElement(name);
  Object.assign(element, properties);
  element.append(...content);
  return element;
};

type Shown = Pick<LocalNotification, 'title' | 'body' | 'picture'>;

/**
 * Shows a banner that looks like a phone's notification, for pages that may not show the browser's own. A press closes it and
 * calls `onPress` with the quick action and the typed text. Returns a function that removes the banner.
 */
export const showBanner = (
  { title, body, picture }: Shown,
  actions: QuickAction[],
  onPress: (action?: string, text?: string) => void,
) => {
  // Uses `banner`, which is declared further down. That works because this runs only on a press,
  // when the banner exists.
  const answer = (action?: string, text?: string) => {
    banner.remove();
    onPress(action, text);
  };
  const form = make('form', {});
  const askFor = ({ id, title: send, placeholder }: QuickAction) => {
    // Otherwise the banner would vanish while someone is typing.
    clearTimeout(timer);
    const input = make('input', { placeholder, ariaLabel: placeholder ?? '' });
    // Without a type, a button submits its form, as the Enter key does in the field.
    form.replaceChildren(input, make('button', {}, send));
    form.onsubmit = (event) => {
      // The browser would otherwise leave or reload the page.
      event.preventDefault();
      answer(id, input.value);
    };
    input.focus();
  };
  form.append(
    ...actions.map((action) => {
      // Only a missing placeholder answers at once. An empty one still asks for text.
      const press = () => (action.placeholder === undefined ? answer(action.id) : askFor(action));
      return make('button', { type: 'button', onclick: press }, action.title);
    }),
  );
  const text = make('button', { type: 'button', onclick: () => answer() }, make('b', {}, title), body);
  if (picture) text.append(make('img', { src: picture, alt: '' }));
  // The style element is inside the banner, so the styles go when it does.
  const banner = make('div', { className: 'notification', role: 'alert' }, make('style', {}, style), text);
  if (actions.length) banner.append(form);
  document.body.append(banner);
  const timer = setTimeout(() => banner.remove(), SHOWN_FOR);
  // Doesn't call `onPress`, and has no effect on a banner that is already gone.
  return () => banner.remove();
};

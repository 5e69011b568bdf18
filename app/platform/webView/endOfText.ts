import { shield } from './shield';

/** The message that the script below sends to the app. */
export const END_SEEN = 'scrolledToBottom';

/** Creates a value that is hard to guess, so that no script in the text can pass as the app's own. */
export const createNonce = () => Math.random().toString(36).slice(2) + Math.random().toString(36).slice(2);

/**
 * Reports when the user has seen the end of the page, and of each part that scrolls separately. Content that fits into its view
 * counts as seen. The script checks again later, because the layout may change. It is the first element, so that errors in the
 * text can't prevent it from running.
 */
const script = `
(() => {
  const app = window.ReactNativeWebView ?? { postMessage: (text) => parent.parent.postMessage(text, '*') };
  const seen = new WeakSet();
  const flowOf = (part) => getComputedStyle(part).overflowY;
  const scrolls = (part) => {
    const { documentElement: page, body } = document;
    // What the body says of scrolling is meant for the page, unless that says something itself.
    const isBodys = body && flowOf(page) === 'visible';
    if (part === page) return !/hidden|clip/.test(flowOf(isBodys ? body : page));
    return part.clientHeight > 0 && /auto|scroll/.test(flowOf(part)) && !(isBodys && part === body);
  };
  const check = () => {
    const parts = [...document.querySelectorAll('*')].filter(scrolls);
    for (const part of parts) {
      if (part.scrollTop + part.clientHeight >= part.scrollHeight - 10) seen.add(part);
    }
    if (innerHeight > 0 && parts.every((part) => seen.has(part))) app.postMessage('${END_SEEN}');
  };
  const checkSoon = () => {
    requestAnimationFrame(check);
    setTimeout(check, 50);
  };
  for (const event of ['DOMContentLoaded', 'load', 'resize']) addEventListener(event, checkSoon);
  addEventListener('scroll', check, true);
})();
`;

/** Returns the HTML text with the script above, the only one that may run in it. */
export const withEndOfText = (html: string, nonce: string) =>
  shield(`<script nonce="${nonce}">${script}</script>${html}`, nonce);

import { shield } from './shield';

/** What the script below says to the app. */
export const END_SEEN = 'scrolledToBottom';

/** Hard to guess, so that no script of the text itself can pass for ours. */
export const createNonce = () => Math.random().toString(36).slice(2) + Math.random().toString(36).slice(2);

/**
 * Tells when a reader has seen the end: of the page, and of each part that scrolls by itself. What fits its view is seen at
 * once. The layout may settle late, and what the text itself holds must not keep the script from running, so it comes first.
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

/** The text with that script, and without its own. */
export const withEndOfText = (html: string, nonce: string) =>
  shield(`<script nonce="${nonce}">${script}</script>${html}`, nonce);

import { shield } from './shield';

/** What the script below says to the app. */
export const END_SEEN = 'scrolledToBottom';

/** Hard to guess, so that no script of the text itself can pass for ours. */
export const createNonce = () => Math.random().toString(36).slice(2) + Math.random().toString(36).slice(2);

/**
 * Tells when a reader has seen the end: at once when the text fits its view. The layout may settle late, and what the text
 * itself holds must not keep the script from running, so it comes first.
 */
const script = `
(() => {
  const app = window.ReactNativeWebView ?? { postMessage: (text) => parent.parent.postMessage(text, '*') };
  const check = () => {
    const { scrollTop, scrollHeight } = document.scrollingElement ?? document.documentElement;
    if (innerHeight > 0 && scrollTop + innerHeight >= scrollHeight - 10) app.postMessage('${END_SEEN}');
  };
  const checkSoon = () => {
    requestAnimationFrame(check);
    setTimeout(check, 50);
  };
  for (const event of ['DOMContentLoaded', 'load', 'resize']) addEventListener(event, checkSoon);
  addEventListener('scroll', check);
})();
`;

/** The text with that script, and without its own. */
export const withEndOfText = (html: string, nonce: string) =>
  shield(`<script nonce="${nonce}">${script}</script>${html}`, nonce);

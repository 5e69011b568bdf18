import type { ReactElement } from 'react';

/** Sends a text back to the page that asked; it comes as a "message" event. */
export type Answer = (text: string) => void;

export type WebPage = {
  /** The page's address, as `reach` gives it. */
  uri: string;
  /** What stands there when it can't be loaded, such as without a connection. A browser shows that itself. */
  renderFailure: (retry: () => void) => ReactElement;
  /** Told what leads back to the page before, if there is one. A browser's own button does that. */
  onWayBack?: (goBack?: () => void) => void;
  /**
   * Hears the texts that the page posts: with `ReactNativeWebView.postMessage(text)` on a phone, with
   * `parent.postMessage(text, '*')` in the browser. Pages of other origins that it leads to or holds aren't heard.
   */
  onMessage?: (text: string, answer: Answer) => void;
  /**
   * Hears the page wherever it has led by then, for those whose way nobody knows. Pages that it holds still aren't heard. Such a
   * page may lead to other sites, as one with `onAddress` may. Links of all others to another site open outside.
   */
  isHeardAnywhere?: boolean;
  /**
   * Told each address that the page reaches, possibly more than once, and the links of the app's own scheme, which then
   * lead nowhere else. A browser can't see into a page, so only those of the sandbox tell theirs there.
   */
  onAddress?: (address: string) => void;
  /**
   * Told when something is entered in the page, and what its fields hold by then. A browser can't see into it, so there a tap into
   * the page counts, and only the sandbox's pages tell what they hold.
   */
  onInput?: (entries?: string) => void;
  /** What the fields held when the page was left, as `onInput` was told. It is put in again. */
  entries?: string;
};

/** A text that came from outside. No script in it runs, it reaches no files, and its links open outside the app. */
export type HtmlText = {
  html: string;
  /** Told when the reader has seen the end, possibly more than once; at once when there is nothing to scroll. */
  onEndSeen?: () => void;
};

export type WebViewProps = WebPage | HtmlText;

import type { ReactElement } from 'react';

/** Sends a text back to the page. The page receives it as a "message" event. */
export type Answer = (text: string) => void;

export type WebPage = {
  /**
   * The address of the page. Pass it through `reach` first, which replaces the addresses of the app's own servers in the
   * sandbox.
   */
  uri: string;
  /**
   * Renders the message that appears if the page can't be loaded, for example without a connection. Browsers show their own
   * message.
   */
  renderFailure: (retry: () => void) => ReactElement;
  /**
   * Called with a function that goes back to the last page, or without one if there is none. Not called in browsers, which have
   * their own back button.
   */
  onWayBack?: (goBack?: () => void) => void;
  /**
   * Called with the texts that the page sends: with `ReactNativeWebView.postMessage(text)` on a phone, with
   * `parent.postMessage(text, '*')` in a browser. Messages from other origins, including frames in the page, are ignored.
   */
  onMessage?: (text: string, answer: Answer) => void;
  /**
   * Also accepts messages from other sites to which the page leads, for processes whose later pages aren't known in
   * advance. Messages from frames in the page are still ignored. With this option or `onAddress`, links to other sites
   * open in this view. Otherwise they open outside the app.
   */
  isHeardAnywhere?: boolean;
  /**
   * Called with each address that the page reaches, possibly more than once, and with links of the app's own scheme, which are
   * then not opened. In a browser, only the sandbox's pages report their addresses.
   */
  onAddress?: (address: string) => void;
  /**
   * Called when the user enters something in the page, with the current entries of all fields. In a browser it is called after
   * a tap into the page, and only the sandbox's pages report their entries.
   */
  onInput?: (entries?: string) => void;
  /** The entries that `onInput` last reported, which are filled in again. */
  entries?: string;
};

/** An HTML text from an external source. Its scripts don't run, it can't access files, and its links open outside the app. */
export type HtmlText = {
  html: string;
  /** Called when the user has seen the end of the text, possibly more than once. Called at once if the text doesn't scroll. */
  onEndSeen?: () => void;
};

export type WebViewProps = WebPage | HtmlText;

import { reach } from '@/core/server/reach';
import type { Bridge } from '@/feature/home/extensions/types';
import type { Answer } from '@/platform/webView/types';
import { WebPage } from '@/ui/screen/WebPage';

const LONGEST_TITLE = 40;

/**
 * The functions of the app that the web page of a partner company can call. The page may send anything, so its arguments are
 * checked here.
 */
const calls: Record<string, (bridge: Bridge, argument: unknown) => unknown> = {
  getUserToken: (bridge) => bridge.getUserToken(),
  getUserInfo: (bridge) => bridge.getUserInfo(),
  isFocused: (bridge) => bridge.isFocused(),
  getTheme: (bridge) => bridge.getTheme(),
  updateHeader: (bridge, title) => {
    if (typeof title === 'string') bridge.updateHeader(title.slice(0, LONGEST_TITLE));
  },
  getReturnLink: (bridge) => bridge.getReturnLink(),
  getDeepLinkAction: (bridge) => bridge.getDeepLinkAction(),
};

const parse = (text: string) => {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
};

type Props = { address: string; bridge: Bridge };

/**
 * Shows the web page of a partner company as the screen of an extension. The page calls a function of the app with the message
 * `{ id, call, argument }` and receives `{ id, result }`.
 */
export function PartnerPage({ address, bridge }: Props) {
  const hear = (text: string, answer: Answer) => {
    const { id, call, argument } = parse(text);
    if (!Object.hasOwn(calls, call)) return;
    answer(JSON.stringify({ id, result: calls[call](bridge, argument) }));
  };
  // A new key reloads the page. This is necessary when the user's token arrives later than the page, or when a link
  // opens the page again.
  const start = `${Boolean(bridge.getUserToken())} ${bridge.getDeepLinkAction()}`;
  return <WebPage key={start} uri={reach(address)} onMessage={hear} />;
}

import { reach } from '@/core/server/reach';
import type { Bridge } from '@/feature/home/extensions/types';
import type { Answer } from '@/platform/webView/types';
import { WebPage } from '@/ui/screen/WebPage';

const LONGEST_TITLE = 40;

/** Everything that a page can ask for. Pages come from outside: what they send is checked here. */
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
 * A partner's web page inside an extension's screen. It reaches the bridge by messages: for `{ id, call, argument }` it
 * gets `{ id, result }`.
 */
export function PartnerPage({ address, bridge }: Props) {
  const hear = (text: string, answer: Answer) => {
    const { id, call, argument } = parse(text);
    if (!Object.hasOwn(calls, call)) return;
    answer(JSON.stringify({ id, result: calls[call](bridge, argument) }));
  };
  // The page starts again when the user's token comes after it, and when a link opens it anew.
  const start = `${Boolean(bridge.getUserToken())} ${bridge.getDeepLinkAction()}`;
  return <WebPage key={start} uri={reach(address)} onMessage={hear} />;
}

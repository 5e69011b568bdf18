import { useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView as PhoneWebView, type WebViewMessageEvent } from 'react-native-webview';
import { open } from '@/platform/links/links';
import { toOwnLink } from '@/platform/links/ownLink';
import { createNonce, END_SEEN, withEndOfText } from './endOfText';
import { originOf } from './origin';
import { ENTRIES, scriptOfPhone } from './pageEntries';
import { shield } from './shield';
import type { HtmlText, WebPage, WebViewProps } from './types';

/** Shows a web page, or a text in HTML, in the space that it is given. */
export const WebView = (props: WebViewProps) => ('html' in props ? <Text {...props} /> : <Page {...props} />);

/** How soon after a tap its link is followed. */
const TAP = 1000;

/** Only a tap leads out of the app: pages and texts can ask for other addresses by themselves. */
const useTap = () => {
  const tappedAt = useRef(0);
  return {
    onTouchEnd: () => {
      tappedAt.current = Date.now();
    },
    isTapped: () => Date.now() - tappedAt.current < TAP,
  };
};

/** Shows nothing but the text: all links lead out of the app. */
function Text({ html, onEndSeen }: HtmlText) {
  const [nonce] = useState(createNonce);
  const { onTouchEnd, isTapped } = useTap();

  const decide = ({ url, isTopFrame }: { url: string; isTopFrame?: boolean }) => {
    // The text itself, and the places in it.
    if (url.startsWith('about:blank')) return true;
    // Only an iPhone tells frames apart.
    if (isTopFrame !== false && isTapped() && /^(https?|mailto|tel):/i.test(url)) open(url).catch(() => undefined);
    return false;
  };

  return (
    <View onTouchEnd={onTouchEnd} style={{ flex: 1 }}>
      <PhoneWebView
        allowFileAccess={false}
        javaScriptEnabled={Boolean(onEndSeen)}
        nestedScrollEnabled
        onMessage={onEndSeen && (({ nativeEvent }) => nativeEvent.data === END_SEEN && onEndSeen())}
        onShouldStartLoadWithRequest={decide}
        // What isn't on this list would be opened without a question.
        originWhitelist={['*']}
        setSupportMultipleWindows={false}
        source={{
          html: `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">${onEndSeen ? withEndOfText(html, nonce) : shield(html)}`,
        }}
      />
    </View>
  );
}

type Message = Pick<WebViewMessageEvent['nativeEvent'], 'url' | 'data'>;

function Page({ uri, onMessage, isHeardAnywhere = false, onAddress, onInput, entries }: WebPage) {
  const page = useRef<PhoneWebView>(null);
  const [script] = useState(() => onInput && scriptOfPhone(entries));
  const { onTouchEnd, isTapped } = useTap();
  const shown = useRef(originOf(uri));
  /** Posted by a page that a redirect has led to, before its own address is told: that comes with its end. */
  const early = useRef<Message>(undefined);

  const hear = (message: Message) => {
    const { url, data } = message;
    const origin = originOf(url);
    if (origin !== (isHeardAnywhere ? shown.current : originOf(uri))) {
      early.current = message;
      return;
    }
    early.current = undefined;
    onMessage?.(data, (text) => {
      // The page may have led elsewhere since it asked.
      const [home, event] = [JSON.stringify(origin), JSON.stringify({ data: text })];
      page.current?.injectJavaScript(
        `if (location.origin === ${home}) window.dispatchEvent(new MessageEvent('message', ${event})); true;`,
      );
    });
  };

  const follow = ({ url }: { url: string }) => {
    shown.current = originOf(url);
    onAddress?.(url);
    if (early.current && originOf(early.current.url) === shown.current) hear(early.current);
  };

  const decide = ({ url }: { url: string }) => {
    if (/^(https?|about|blob|data):/i.test(url)) return true;
    const ownLink = onAddress && toOwnLink(url);
    if (ownLink) {
      onAddress(ownLink);
      return false;
    }
    if (isTapped() && !/^(intent|javascript|file|content):/i.test(url)) open(url).catch(() => undefined);
    return false;
  };

  return (
    <View onTouchEnd={onTouchEnd} style={{ flex: 1 }}>
      <PhoneWebView
        ref={page}
        injectedJavaScript={script}
        onMessage={
          (onMessage || onInput) &&
          (({ nativeEvent }) =>
            onInput && nativeEvent.data.startsWith(ENTRIES)
              ? onInput(nativeEvent.data.slice(ENTRIES.length))
              : hear(nativeEvent))
        }
        onNavigationStateChange={isHeardAnywhere || onAddress ? follow : undefined}
        onShouldStartLoadWithRequest={decide}
        // The rest would be handed to other apps without a question.
        originWhitelist={['*']}
        source={{ uri }}
        startInLoadingState
      />
    </View>
  );
}

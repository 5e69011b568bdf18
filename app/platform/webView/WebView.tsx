import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView as PhoneWebView, type WebViewMessageEvent } from 'react-native-webview';
import { open, openPage } from '@/platform/links/links';
import { toOwnLink } from '@/platform/links/ownLink';
import { system } from '@/platform/system/system';
import { createNonce, END_SEEN, withEndOfText } from './endOfText';
import { readAppLink } from './intentLink';
import { originOf, siteOf } from './origin';
import { ENTRIES, scriptOfPhone } from './pageEntries';
import { shield } from './shield';
import type { HtmlText, WebPage, WebViewProps } from './types';

/** Shows a web page or an HTML text. Fills its parent. */
export const WebView = (props: WebViewProps) => {
  const [life, setLife] = useState(0);
  const restart = () => {
    setLife(life + 1);
    if ('uri' in props) props.onWayBack?.();
  };
  return 'html' in props ? (
    <Text key={life} {...props} restart={restart} />
  ) : (
    <Page key={life} {...props} restart={restart} />
  );
};

/**
 * Replaces the view with a new one. A reload isn't enough, because it would fill the page's form with the old entries
 * that the view was created with.
 */
type Restart = { restart: () => void };
/** Restarts a page whose process the system has ended in the background. It would otherwise stay white. */
const startAgain = (restart: () => void) => ({ onContentProcessDidTerminate: restart, onRenderProcessGone: restart });

/** In milliseconds. A link that is followed within this time after a tap counts as tapped. */
const TAP = 1000;

/**
 * Tells whether the user has just tapped. Only a tap may lead out of the app, because pages and texts can open other addresses
 * by themselves.
 */
const useTap = () => {
  const tappedAt = useRef(0);
  return {
    onTouchEnd: () => {
      tappedAt.current = Date.now();
    },
    isTapped: () => Date.now() - tappedAt.current < TAP,
  };
};

/** Shows only the text itself. All its links open outside the app. */
function Text({ html, onEndSeen, restart }: HtmlText & Restart) {
  const [nonce] = useState(createNonce);
  const { onTouchEnd, isTapped } = useTap();

  const decide = ({ url, isTopFrame }: { url: string; isTopFrame?: boolean }) => {
    // Allow the text itself, and links to places within the text.
    if (url.startsWith('about:blank')) return true;
    // Only an iPhone reports whether the request comes from a frame.
    if (isTopFrame !== false && isTapped() && /^(https?|mailto|tel):/i.test(url)) open(url).catch(() => undefined);
    return false;
  };

  return (
    <View onTouchEnd={onTouchEnd} style={{ flex: 1 }}>
      <PhoneWebView<unknown>
        {...startAgain(restart)}
        allowFileAccess={false}
        javaScriptEnabled={Boolean(onEndSeen)}
        nestedScrollEnabled
        onMessage={onEndSeen && (({ nativeEvent }) => nativeEvent.data === END_SEEN && onEndSeen())}
        onShouldStartLoadWithRequest={decide}
        // By default, links with a scheme other than "http" or "https" would open without a call to `decide`.
        originWhitelist={['*']}
        setSupportMultipleWindows={false}
        source={{
          html: `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">${onEndSeen ? withEndOfText(html, nonce) : shield(html)}`,
        }}
      />
    </View>
  );
}

/** Opens another app, or a web page in the browser. */
const openElsewhere = async (link: string): Promise<void> => {
  if (/^https?:/i.test(link)) return openPage(link);
  const { app, page } = readAppLink(link);
  const isOpen =
    app &&
    !/^(intent|javascript|file|content|about):/i.test(app) &&
    (await open(app).then(
      () => true,
      () => false,
    ));
  if (!isOpen && page) await openElsewhere(decodeURIComponent(page));
};

type Message = Pick<WebViewMessageEvent['nativeEvent'], 'url' | 'data'>;
type Request = { url: string; isTopFrame?: boolean; navigationType?: string };

function Page({ uri, renderFailure, onWayBack, restart, ...rest }: WebPage & Restart) {
  const { onMessage, isHeardAnywhere = false, onAddress, onInput, entries } = rest;
  const page = useRef<PhoneWebView<unknown>>(null);
  const [script] = useState(() => onInput && scriptOfPhone(entries));
  const { onTouchEnd, isTapped } = useTap();
  const shown = useRef(originOf(uri));
  /**
   * A message that came before the address of its page was known. After a redirect, the new address is reported only when the
   * page has loaded. So the message is kept until then.
   */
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
      // The view may show another page by now. So the script only passes the text on if the page has the same origin as the
      // sender of the message.
      const [home, event] = [JSON.stringify(origin), JSON.stringify({ data: text })];
      page.current?.injectJavaScript(
        `if (location.origin === ${home}) window.dispatchEvent(new MessageEvent('message', ${event})); true;`,
      );
    });
  };

  const follow = ({ url, canGoBack }: { url: string; canGoBack: boolean }) => {
    shown.current = originOf(url);
    onWayBack?.(canGoBack ? () => page.current?.goBack() : undefined);
    onAddress?.(url);
    if (early.current && originOf(early.current.url) === shown.current) hear(early.current);
  };

  const leave = (link: string) => {
    if (isTapped()) openElsewhere(link).catch(() => undefined);
  };

  const decide = ({ url, isTopFrame, navigationType = 'click' }: Request) => {
    if (/^(about|blob|data):/i.test(url)) return true;
    if (/^https?:/i.test(url)) {
      // An iPhone calls this not only for links but also for frames, forms and the way back. These must stay in the app, where
      // form entries aren't lost.
      const isLink = isTapped() && isTopFrame !== false && /click|other/.test(navigationType);
      // On Android, every page in this view may use the camera and the microphone once the app may. So other sites open outside
      // the app.
      const isOther = isLink && siteOf(url) !== siteOf(shown.current);
      if (!isOther || isHeardAnywhere || onAddress) return true;
      leave(url);
      return false;
    }
    const ownLink = onAddress && toOwnLink(url);
    if (ownLink) {
      onAddress(ownLink);
      return false;
    }
    leave(url);
    return false;
  };

  return (
    <View onTouchEnd={onTouchEnd} style={{ flex: 1 }}>
      <PhoneWebView<unknown>
        {...startAgain(restart)}
        ref={page}
        allowsBackForwardNavigationGestures
        // Keeps no cookies, so that no page mistakes the phone's next user for this one. On Android, the sign-out deletes them.
        incognito={system.isIOS}
        injectedJavaScript={script}
        onMessage={
          (onMessage || onInput) &&
          (({ nativeEvent }) =>
            onInput && nativeEvent.data.startsWith(ENTRIES)
              ? onInput(nativeEvent.data.slice(ENTRIES.length))
              : hear(nativeEvent))
        }
        onNavigationStateChange={follow}
        onOpenWindow={({ nativeEvent }) => leave(nativeEvent.targetUrl)}
        onShouldStartLoadWithRequest={decide}
        // By default, links with a scheme other than "http" or "https" would open other apps without a call to `decide`.
        originWhitelist={['*']}
        renderError={() => <View style={styles.failure}>{renderFailure(restart)}</View>}
        source={{ uri }}
        startInLoadingState
      />
    </View>
  );
}

const styles = StyleSheet.create({ failure: { position: 'absolute', inset: 0, backgroundColor: 'white' } });

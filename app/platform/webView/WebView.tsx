import { useRef } from 'react';
import { WebView as PhoneWebView, type WebViewMessageEvent } from 'react-native-webview';
import { originOf } from './origin';
import type { HtmlText, WebPage, WebViewProps } from './types';

/** Shows a web page, or a text in HTML, in the space that it is given. */
export const WebView = (props: WebViewProps) => ('html' in props ? <Text {...props} /> : <Page {...props} />);

const Text = ({ html }: HtmlText) => (
  <PhoneWebView
    allowFileAccess={false}
    javaScriptEnabled={false}
    originWhitelist={[]}
    source={{ html: `<meta name="viewport" content="width=device-width, initial-scale=1">${html}` }}
  />
);

function Page({ uri, onMessage }: WebPage) {
  const page = useRef<PhoneWebView>(null);
  const origin = originOf(uri);

  const hear = ({ nativeEvent: { url, data } }: WebViewMessageEvent) => {
    if (originOf(url) !== origin) return;
    onMessage?.(data, (text) => {
      // The page may have led elsewhere since it asked.
      const [home, event] = [JSON.stringify(origin), JSON.stringify({ data: text })];
      page.current?.injectJavaScript(
        `if (location.origin === ${home}) window.dispatchEvent(new MessageEvent('message', ${event})); true;`,
      );
    });
  };

  return <PhoneWebView ref={page} source={{ uri }} startInLoadingState onMessage={onMessage && hear} />;
}

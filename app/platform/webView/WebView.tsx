import { useRef } from 'react';
import { WebView as PhoneWebView, type WebViewMessageEvent } from 'react-native-webview';
import { originOf } from './origin';
import type { WebViewProps } from './types';

/** Shows a web page in the space that it is given. */
export function WebView({ uri, onMessage }: WebViewProps) {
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

import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ADDRESS } from './address';
import { createNonce, END_SEEN, withEndOfText } from './endOfText';
import { originOf } from './origin';
import { ENTRIES } from './pageEntries';
import { shield } from './shield';
import type { HtmlText, WebPage, WebViewProps } from './types';

/** The style of the frame. A page without a background is white, as in a browser window, instead of transparent. */
const page = { flex: 1, border: 0, background: 'white' };

/** Shows a web page or an HTML text. Fills its parent. */
export const WebView = (props: WebViewProps) => ('html' in props ? <Text {...props} /> : <Page {...props} />);

/** Makes all links open outside the app, and removes automatic redirects. */
const withoutWays = (html: string) => {
  const text = new DOMParser().parseFromString(html, 'text/html');
  for (const element of text.querySelectorAll('[target], [http-equiv]')) {
    element.removeAttribute('target');
    element.removeAttribute('http-equiv');
  }
  return `<base target="_blank">${text.documentElement.outerHTML}`;
};

const quote = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/**
 * Shows the text in a frame within another frame. The browser checks the outer frame's policy before the inner one may load
 * another page. So no foreign page can replace the text or pretend that the user has read it.
 */
function Text({ html, onEndSeen }: HtmlText) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [nonce] = useState(createNonce);

  useEffect(() => {
    if (!onEndSeen) return;
    const hear = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow?.[0] && data === END_SEEN) onEndSeen();
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [onEndSeen]);

  const rights = `allow-popups allow-popups-to-escape-sandbox${onEndSeen ? ' allow-scripts' : ''}`;
  const text = withoutWays(html);
  const inner = quote(onEndSeen ? withEndOfText(text, nonce) : shield(text));
  return (
    <iframe
      ref={frame}
      sandbox={rights}
      srcDoc={shield(
        `<iframe sandbox="${rights}" srcdoc="${inner}" style="position: fixed; width: 100%; height: 100%; inset: 0; border: 0" title="Text"></iframe>`,
        nonce,
      )}
      style={page}
      title="Text"
    />
  );
}

function Page({ uri, onMessage, isHeardAnywhere = false, onAddress, onInput, entries }: WebPage) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoading, setLoading] = useState(true);
  const origin = originOf(uri);
  // True for pages that would have the same origin as the app: the sandbox's own pages, and addresses that aren't on the web. The
  // frame gives such pages no origin, so that they can't access the app.
  const isOwn = !origin || origin === location.origin;

  useEffect(() => {
    const hear = ({ source, origin: sender, data }: MessageEvent) => {
      if (source !== frame.current?.contentWindow || typeof data !== 'string') return;
      if (isOwn && data.startsWith(ADDRESS)) {
        onAddress?.(data.slice(ADDRESS.length));
        return;
      }
      if (isOwn && data.startsWith(ENTRIES)) {
        onInput?.(data.slice(ENTRIES.length));
        return;
      }
      if (!isHeardAnywhere && sender !== (isOwn ? 'null' : origin)) return;
      onMessage?.(data, (text) => frame.current?.contentWindow?.postMessage(text, sender === 'null' ? '*' : sender));
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [origin, isOwn, onMessage, isHeardAnywhere, onAddress, onInput]);

  useEffect(() => {
    if (!onInput) return;
    const leave = () => document.activeElement === frame.current && onInput();
    window.addEventListener('blur', leave);
    return () => window.removeEventListener('blur', leave);
  }, [onInput]);

  const show = () => {
    setLoading(false);
    if (isOwn && entries) frame.current?.contentWindow?.postMessage(ENTRIES + entries, '*');
  };
  return (
    <View style={styles.page}>
      <iframe
        onLoad={show}
        ref={frame}
        src={uri}
        title="Web page"
        sandbox={`allow-scripts allow-forms allow-popups${isOwn ? '' : ' allow-same-origin'}`}
        style={page}
      />
      {isLoading && <ActivityIndicator style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });

import { useEffect, useRef } from 'react';
import { originOf } from './origin';
import type { WebViewProps } from './types';

/** Shows a web page in the space that it is given. */
export function WebView({ uri, onMessage }: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const origin = originOf(uri) ?? '';
  // The sandbox serves its pages from the app's own origin. They get none, or they could reach into the app.
  const isOwn = origin === location.origin;

  useEffect(() => {
    const hear = ({ source, origin: sender, data }: MessageEvent) => {
      if (source !== frame.current?.contentWindow || sender !== (isOwn ? 'null' : origin)) return;
      onMessage?.(String(data), (text) => frame.current?.contentWindow?.postMessage(text, isOwn ? '*' : origin));
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [origin, isOwn, onMessage]);

  return (
    <iframe
      ref={frame}
      src={uri}
      title="Web page"
      sandbox={`allow-scripts allow-forms allow-popups${isOwn ? '' : ' allow-same-origin'}`}
      style={{ flex: 1, border: 0 }}
    />
  );
}

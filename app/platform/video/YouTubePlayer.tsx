import { useEffect, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { audioSession } from '@/platform/audioSession/audioSession';
import { system } from '@/platform/system/system';
import type { YouTubePlayerProps } from './types';
import { playerAddress, useYouTube } from './useYouTube';

/** The player works only on a website that it can identify. An app uses an address with its bundle id. */
const home = `https://${system.bundleId.toLowerCase()}`;

/** Returns a page that contains the player and passes on its messages. The player only communicates with a page around it. */
const pageAround = (address: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; background: #000 } iframe { position: fixed; width: 100%; height: 100%; border: 0 }</style>
<iframe src="${address.replaceAll('&', '&amp;')}" allow="autoplay; encrypted-media" allowfullscreen></iframe>
<script>
  const player = document.querySelector('iframe').contentWindow;
  const tell = (message) => player.postMessage(message, '*');
  addEventListener('message', ({ source, data }) => source === player && ReactNativeWebView.postMessage(data));
</script>`;

/** Plays a YouTube video. Fills its parent. */
export const YouTubePlayer = (props: YouTubePlayerProps) => {
  const [life, setLife] = useState(0);
  return <Player key={life} {...props} restart={() => setLife(life + 1)} />;
};

/**
 * The player's page. The system may end its process while the app is in the background, and the page would stay black without a
 * restart.
 */
const Player = ({ restart, ...props }: YouTubePlayerProps & { restart: () => void }) => {
  const view = useRef<WebView<unknown>>(null);
  const { isPaused } = props;
  // Claim the phone's audio without changing the sound of other apps, because the video's page already stops that sound.
  useEffect(() => (isPaused ? undefined : audioSession.claim('mix', 'video')), [isPaused]);
  const hear = useYouTube(props, (message) =>
    view.current?.injectJavaScript(`tell(${JSON.stringify(message)}); true;`),
  );
  return (
    <WebView<unknown>
      ref={view}
      allowsFullscreenVideo
      allowsInlineMediaPlayback={props.playsInline ?? true}
      mediaPlaybackRequiresUserAction={false}
      onContentProcessDidTerminate={restart}
      onError={props.onError}
      onMessage={({ nativeEvent }) => hear(nativeEvent.data)}
      onRenderProcessGone={restart}
      scrollEnabled={false}
      source={{ html: pageAround(playerAddress(props, home)), baseUrl: home }}
    />
  );
};

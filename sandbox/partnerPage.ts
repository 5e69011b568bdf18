import { ADDRESS } from '@/platform/webView/address';
import { page } from './page';

const script = `
<script>
  const tell = (address) => {
    if (parent !== window) parent.postMessage('${ADDRESS}' + address, '*');
    else if (address.startsWith('quillmoor:')) new BroadcastChannel('quillmoor-link').postMessage(address);
  };
  tell(location.href);
  addEventListener('click', (event) => {
    const link = event.target.closest('a[href^="quillmoor:"]');
    // A phone's app is asked before a page leads on.
    if (!link || window.ReactNativeWebView) return;
    event.preventDefault();
    tell(link.getAttribute('href'));
  });
</script>`;

/**
 * A page of a partner, in a frame of the app or a window of its own. The app learns which address it has reached, and of
 * each link of the app's own scheme that is pressed.
 */
export const partnerPage = (title: string, content: string) => page(title, content + script).handle();

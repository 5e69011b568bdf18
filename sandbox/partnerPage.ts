import { ADDRESS } from '@/platform/webView/address';
import { page } from './page';

const script = `
<script>
  const reportAddress = (address) => {
    if (parent !== window) parent.postMessage('${ADDRESS}' + address, '*');
    else if (address.startsWith('quillmoor:')) new BroadcastChannel('quillmoor-link').postMessage(address);
  };
  reportAddress(location.href);
  addEventListener('click', (event) => {
    const link = event.target.closest('a[href^="quillmoor:"]');
    // A phone's app is asked before a page leads on.
    if (!link || window.ReactNativeWebView) return;
    event.preventDefault();
    reportAddress(link.getAttribute('href'));
  });
</script>`;

/**
 * Returns a partner's web page, which opens in an iframe or a window. It reports its address to the app, and each press on a
 * link with the app's own URL scheme.
 */
export const partnerPage = (title: string, content: string) => page(title, content + script).handle();

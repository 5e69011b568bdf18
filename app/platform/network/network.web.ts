import type { Network, NetworkState } from './types';

/**
 * The browser's information on the connection. Not every browser has it, and it may miss that the connection is lost or back.
 * The page's own events report that.
 */
const kind = () => (navigator as { connection?: EventTarget & { type?: string } }).connection;

const read = (): NetworkState => ({
  isConnected: navigator.onLine,
  type: navigator.onLine ? (kind()?.type ?? 'unknown') : 'none',
});

export const network: Network = {
  isConnected: () => navigator.onLine,
  listen(callback) {
    let last = read();
    const report = () => {
      const { isConnected, type } = last;
      last = read();
      if (last.isConnected !== isConnected || last.type !== type) callback(last);
    };
    addEventListener('online', report);
    addEventListener('offline', report);
    kind()?.addEventListener('change', report);
    callback(last);
    return () => {
      removeEventListener('online', report);
      removeEventListener('offline', report);
      kind()?.removeEventListener('change', report);
    };
  },
};

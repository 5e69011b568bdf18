import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { resolving } from './anything';
import { comeBack } from './appState';

/* Links that lead out of the app, and links that open it. */

export const links = {
  getInitialURL: resolving(new URLSearchParams(location.search).get('link')),
  openURL: async (address: string) => {
    // iOS 16 treats an address with a space as a file name, unless it contains "://".
    const isFile = isIOS && /\s/.test(address) && !address.includes('://');
    if (isFile || !/^(https?|mailto|tel|telprompt|sms):/i.test(address))
      throw new Error(`Could not open URL '${address}'`);
    open(address, '_blank', 'noopener');
  },
  canOpenURL: resolving(true),
  openSettings: resolving(),
};

/** Receives a page's next link while `takeLink` waits for one. Other links go directly to the app. */
let take: ((url: string) => void) | undefined;
/** Resolves with the next link, or with `undefined` if `isOver` resolves first. */
export const takeLink = async (isOver: Promise<void>) => {
  const link = new Promise<string>((resolve) => {
    take = resolve;
  });
  const url = await Promise.race([link, isOver]);
  take = undefined;
  return url;
};

const lead = (url: string) => emit('url', { url });
new BroadcastChannel('quillmoor-link').onmessage = ({ data: url }) => {
  if (take) return take(url);
  lead(url);
  comeBack();
};
addEventListener('quillmoor-link', (event) => lead((event as CustomEvent<string>).detail));

import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { resolving } from './anything';
import { comeBack } from './appState';

/* The links that lead out of the app and into it. */

export const links = {
  getInitialURL: resolving(new URLSearchParams(location.search).get('link')),
  openURL: async (address: string) => {
    // On iOS 16 one with a space in it is taken for the name of a file, unless it holds "://".
    const isFile = isIOS && /\s/.test(address) && !address.includes('://');
    if (isFile || !/^(https?|mailto|tel|telprompt|sms):/i.test(address))
      throw new Error(`Could not open URL '${address}'`);
    open(address, '_blank', 'noopener');
  },
  canOpenURL: resolving(true),
  openSettings: resolving(),
};

/** Takes a page's next link, where somebody waits for it. Any other reaches the app by itself. */
let take: ((url: string) => void) | undefined;
/** Gives nothing if it's over before a link comes. */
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

import { sandbox } from '@/platform/sandbox/sandbox';

/** A browser doesn't tell whether a phone's app would open a link, so it opens only what it knows itself. */
export const open = async (link: string): Promise<void> => {
  if (!/^(https?|mailto|tel):/i.test(link)) throw new Error(`The browser can't open ${link}`);
  window.open(link, '_blank', 'noopener');
};

export { open as openPage };

/** No page gets links of the app's own scheme. The sandbox writes them into the address, and sends them as events. */
export const receive = (listener: (link: string) => void) => {
  if (!sandbox) return;
  const link = new URLSearchParams(location.search).get('link');
  if (link) listener(link);
  window.addEventListener('quillmoor-link', (event) => listener((event as CustomEvent<string>).detail));
};

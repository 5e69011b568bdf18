import { sandbox } from '@/platform/sandbox/sandbox';

/** The sandbox passes as a phone. */
export const opensApps = sandbox !== undefined;

/** A browser doesn't tell whether a phone's app would open a link, so it opens only what it knows itself. */
export const open = async (asked: string): Promise<void> => {
  // iOS's own name for a call that it asks about first.
  const link = asked.replace(/^telprompt:/i, 'tel:');
  if (!/^(https?|mailto|sms|tel):/i.test(link)) throw new Error(`The browser can't open ${link}`);
  window.open(link, '_blank', 'noopener');
};

export { open as openPage };

/** Nothing tells when a page is closed that was opened. But whoever looks at this one again, or presses something, is back. */
const untilBack = () =>
  new Promise<void>((resolve) => {
    for (const sign of ['focus', 'pointerdown', 'keydown']) {
      window.addEventListener(sign, () => resolve(), { capture: true, once: true });
    }
  });

export const openSignIn = async (link: string): Promise<string | undefined> => {
  await open(link);
  await untilBack();
  return undefined;
};

export const openPackage = async (name: string): Promise<void> => {
  throw new Error(`The browser can't open ${name}`);
};

/** No page gets links of the app's own scheme. The sandbox writes them into the address, and sends them as events. */
export const receive = (listener: (link: string) => void) => {
  if (!sandbox) return;
  const link = new URLSearchParams(location.search).get('link');
  if (link) listener(link);
  // A partner's page that stands in a window of its own.
  new BroadcastChannel('quillmoor-link').addEventListener('message', ({ data }) => listener(data));
  window.addEventListener('quillmoor-link', (event) => listener((event as CustomEvent<string>).detail));
};

import { sandbox } from '@/platform/sandbox/sandbox';

/** True in the sandbox, which imitates a phone. */
export const opensApps = sandbox !== undefined;

/** Opens a link. Browsers don't report whether an app would open it, so this accepts only schemes that browsers support. */
export const open = async (asked: string): Promise<void> => {
  // The iOS scheme for a phone call that the user must confirm.
  const link = asked.replace(/^telprompt:/i, 'tel:');
  if (!/^(https?|mailto|sms|tel):/i.test(link)) throw new Error(`The browser can't open ${link}`);
  window.open(link, '_blank', 'noopener');
};

export { open as openPage };

/**
 * Resolves when the user is back. Browsers don't report that a page was closed, but a focus, press or key on this page shows
 * it.
 */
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

/** Pages never get links with the app's own scheme. The sandbox passes them in the page's address or as events. */
export const receive = (listener: (link: string) => void) => {
  if (!sandbox) return;
  const link = new URLSearchParams(location.search).get('link');
  if (link) listener(link);
  // Receives the links back to the app from another company's page, which is open in its own browser window.
  new BroadcastChannel('quillmoor-link').addEventListener('message', ({ data }) => listener(data));
  window.addEventListener('quillmoor-link', (event) => listener((event as CustomEvent<string>).detail));
};

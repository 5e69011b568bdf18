import { isIOS } from '../engine/world';
import { addressOf } from './addresses';
import { ask } from './alerts';
import { leaveFor } from './appState';

/* Sends content from the app to the clipboard or to other apps. Shared files go to the browser's downloads instead. */

const copy = (text: string) =>
  navigator.clipboard.writeText(text).then(
    () => true,
    () => false,
  );
export const clipboard = { setStringAsync: copy };

const nameOf = (uri: string) => decodeURIComponent(uri.split('/').pop() ?? '');
const download = async (uri: string) =>
  Object.assign(document.createElement('a'), { href: addressOf(uri), download: nameOf(uri) }).click();
export const fileSharing = { shareAsync: (uri: string) => leaveFor(download(uri)) };
export const mediaLibrary = { saveToLibraryAsync: download };

type Text = { message?: string };
type Callback = (isDone: boolean) => void;
export const sharing = isIOS
  ? {
      ActionSheetManager: {
        showShareActionSheetWithOptions: ({ message = '' }: Text, _fail: unknown, callback: Callback) =>
          copy(message).then(() => callback(true)),
      },
    }
  : {
      ShareModule: {
        share: async ({ message = '' }: Text) => {
          await leaveFor(copy(message));
          return { action: 'sharedAction' };
        },
      },
    };

type Mail = { recipients?: string[]; subject?: string; body?: string; attachments?: string[] };
/** Shows a mail until the user sends it. */
export const mailComposer = {
  composeAsync: ({ recipients = [], subject, body, attachments = [] }: Mail) => {
    const lines = [recipients.join(', '), body, ...attachments.map((uri) => `Attached: ${nameOf(uri)}`)];
    const sending = new Promise((resolve) => {
      const send = { text: 'Send', press: () => resolve({ status: 'sent' }) };
      ask(subject, lines.filter(Boolean).join('\n'), [send]);
    });
    return leaveFor(sending);
  },
};

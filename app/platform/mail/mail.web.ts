import { alert } from '@/platform/alert/alert';
import { open } from '@/platform/links/links';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { ComposeMail } from './types';

export const canAttach = sandbox !== undefined;

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/**
 * Opens the mail in the computer's mail program, which can't take files from a browser. The sandbox shows the mail in an alert.
 */
export const composeMail: ComposeMail = async ({ to = [], subject = '', body = '', attachments = [] }) => {
  if (sandbox) {
    const message = [to.join(', '), body, ...attachments.map((path) => `Attached: ${nameOf(path)}`)];
    return alert.show({ title: subject, message: message.filter(Boolean).join('\n'), buttons: [{ text: 'Send' }] });
  }
  if (attachments.length) throw new Error('A browser can’t attach files to a mail');
  await open(`mailto:${to.join()}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`);
};

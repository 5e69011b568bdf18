import { alert } from '@/platform/alert/alert';
import { open } from '@/platform/links/links';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { ComposeMail } from './types';

export const canAttach = sandbox !== undefined;

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/** The browser leaves mails to another program, to which it can't give a file. The sandbox shows what would be sent. */
export const composeMail: ComposeMail = async ({ to = [], subject = '', body = '', attachments = [] }) => {
  if (sandbox) {
    const message = [to.join(', '), body, ...attachments.map((path) => `Attached: ${nameOf(path)}`)];
    return alert.show({ title: subject, message: message.filter(Boolean).join('\n'), buttons: [{ text: 'Send' }] });
  }
  if (attachments.length) throw new Error('A browser can’t attach files to a mail');
  await open(`mailto:${to.join()}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`);
};

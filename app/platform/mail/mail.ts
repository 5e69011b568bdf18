import { composeAsync } from 'expo-mail-composer';
import { files } from '@/platform/files/files';
import type { ComposeMail } from './types';

export const canAttach = true;
export const composeMail: ComposeMail = async ({ to, subject, body, attachments = [] }) => {
  await composeAsync({ recipients: to, subject, body, attachments: await Promise.all(attachments.map(files.uri)) });
};

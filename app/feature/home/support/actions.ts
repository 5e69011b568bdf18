import { createAction } from '@/core/store/action';

/** Opens the form for a message to the app's support. */
export const emailAppSupport = createAction('EMAIL_APP_SUPPORT', (subject?: string) => ({ payload: { subject } }));
/** Sends the message. The payload is the text, the subject is in `meta`. */
export const sendEmailToZendesk = createAction('SEND_EMAIL_TO_ZENDESK', (text: string, subject?: string) => ({
  payload: text,
  meta: { subject },
}));

import { createAction } from '@/core/store/action';

/** Opens the form for a message to the app's support. */
export const emailAppSupport = createAction('EMAIL_APP_SUPPORT', (subject?: string) => ({ payload: { subject } }));
/** Sends a message to the app's support. The payload is the text, and `meta` contains the subject. */
export const sendEmailToZendesk = createAction('SEND_EMAIL_TO_ZENDESK', (text: string, subject?: string) => ({
  payload: text,
  meta: { subject },
}));

import { createAction } from '@/core/store/action';

/** Opens the message to the people who make the app. */
export const emailAppSupport = createAction('EMAIL_APP_SUPPORT', (subject?: string) => ({ payload: { subject } }));
/** Sends it. The subject stands beside the payload, which is the text. */
export const sendEmailToZendesk = createAction('SEND_EMAIL_TO_ZENDESK', (text: string, subject?: string) => ({
  payload: text,
  meta: { subject },
}));

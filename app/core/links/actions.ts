import { createAction } from '@/core/store/action';

/** The app was opened with a link of its own scheme, by a widget, a web page or another app. */
export const deepLinkReceive = createAction('DEEP_LINK_RECEIVE', (url: string) => ({ payload: { url } }));

import { createAction } from '@/core/store/action';

/** A widget, a web page or another app has opened the app with a link. */
export const deepLinkReceive = createAction('DEEP_LINK_RECEIVE', (url: string) => ({ payload: { url } }));

/*
 * Maps the ways of sharing an invitation to Phosphor icons, with the default size of draw.
 */
import { draw } from '../phosphor';
import type { PictureTable } from '../types';

export default {
  earnFreeMonths: draw({
    messenger: 'messenger-logo',
    facebook: 'facebook-logo',
    twitter: 'twitter-logo',
    whatsapp: 'whatsapp-logo',
    sms: 'chat-text',
    mailto: 'envelope',
    copy: 'copy',
  }),
} satisfies PictureTable;

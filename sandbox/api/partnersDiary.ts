import { createCipheriv } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { MfpUser } from '@/feature/nutrition/mealTracker/types';
import { type Api, Download } from '../api';
import type { Business } from '../business';
import { typeface } from '../page';
import { planOf } from '../seed/calendar';
import { dayOf, hasPartnersDiary } from '../seed/nutrition';

/* The partner with the food diary. It has its own server. */

/** The encryption key that the server and the app share. */
const KEY = 'sandboxWidgetKey';
const encipher = (text: string) => {
  const cipher = createCipheriv('aes-128-cbc', KEY, Buffer.alloc(16));
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('base64');
};

const tokenOf = (userID: number) => `diary-of-${userID}`;

export const toPartnersUser = (business: Business, userID: number): MfpUser | null =>
  hasPartnersDiary(business, userID)
    ? {
        mfpAccessTokenEncrypted: encipher(tokenOf(userID)),
        connectedID: `eater${userID}`,
        integrationClientID: 'quillmoor-sandbox',
      }
    : null;

export const partnersDiaryApi: Api = {
  'widgets/chart': {
    open: true,
    handle: () =>
      new Download(
        'text/html',
        readFileSync('sandbox/pages/diary.html', 'utf8').replace('<style>', `<style>${typeface('Mulish')}`),
      ),
  },
  /** A script instead of JSON, because the page runs in an iframe without access to responses from other origins. */
  'widgets/day.js': {
    open: true,
    handle: ({ business, query }) => {
      const userID = Number(/\d+$/.exec(query.userId)?.[0]);
      const [month, date, year] = query.startDate.split('/');
      const item =
        query.token === tokenOf(userID)
          ? planOf(business, userID).find((one) => one.type === 'nutrition' && one.date === `${year}-${month}-${date}`)
          : undefined;
      const { meals } = item ? dayOf(business, userID, item) : { meals: [] };
      return new Download(
        'text/javascript',
        `show(${JSON.stringify(meals.map(({ name, foods }) => ({ name, foods })))})`,
      );
    },
  },
};

import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { extensionPaths } from '@/common/extensions/paths';
import type { ExtensionToken } from '@/common/extensions/types';
import { type Api, Download, Refusal } from '../api';
import { typeface } from '../page';

const DAY = 24 * 60 * 60 * 1000;

export const extensionsApi: Api = {
  [extensionPaths.getUserToken]: ({ business, account, body }): ExtensionToken => {
    const inUse = business.groups[account.groupID].addons?.extensions ?? [];
    if (body.userID !== account.id || !inUse.some(({ id }) => id === body.extensionID)) {
      throw new Refusal(403, 'You have no access to this extension', 403);
    }
    const token = randomBytes(16).toString('hex');
    business.rewards.tokens.set(token, account.id);
    return { name: 'Rewards', token, expiryDate: new Date(Date.now() + DAY).toISOString() };
  },

  // The rewards partner's own server
  'perkville/points': {
    open: true,
    handle: () => {
      const page = readFileSync('sandbox/pages/rewards.html', 'utf8');
      return new Download('text/html', page.replace('<style>', `<style>${typeface('Mulish')}`));
    },
  },
  /** A script instead of JSON, because the page runs in an iframe without access to responses from other origins. */
  'perkville/balance.js': {
    open: true,
    handle: ({ business: { rewards }, query }) => {
      const userID = rewards.tokens.get(query.token);
      const account = userID && { earned: rewards.earned[userID] ?? [], offers: rewards.offers };
      return new Download('text/javascript', `show(${JSON.stringify(account ?? null)})`);
    },
  },
};

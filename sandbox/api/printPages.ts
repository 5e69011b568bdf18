import type { PrintConfig } from '@/feature/home/webPrintPage/types';
import { type Api, Refusal } from '../api';
import { page } from '../page';

const plain = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** The pages of the business's web site that the app prints. */
export const printPagesApi: Api = {
  'app/print': {
    open: true,
    handle: (call) => {
      const { business, tokens, query } = call;
      const userID = tokens.loginOwner(query.logintoken);
      if (!userID || userID !== Number(query.userid)) throw new Refusal(403, 'This page has expired', 403);
      tokens.spendLogin(query.logintoken);
      // The app sends Base64 without escaping, so its plus signs arrive as spaces.
      const text = Buffer.from(query.config.replaceAll(' ', '+'), 'base64').toString('utf8');
      const { type, props }: PrintConfig = JSON.parse(text);
      if (type !== 'xolCheckInHistory') return page('Print', `<pre>${plain(text)}</pre>`).handle();
      const [from, to] = [props.startDate, props.endDate].map((date) => String(date).slice(0, 10));
      const rows = (business.checkIns[userID] ?? [])
        .filter(({ checkinDateTimeUtc: time }) => time.slice(0, 10) >= from && time.slice(0, 10) <= to)
        .map(({ checkinDateTimeUtc, location }) => `<p>${checkinDateTimeUtc.slice(0, 16)} · ${plain(location)}</p>`);
      const { firstName, lastName } = business.profiles[userID];
      const period = `<p>${plain(`${firstName} ${lastName}`)}, ${plain(from)} to ${plain(to)}</p>`;
      return page('Check-in history', `${period}${rows.join('')}<script>window.print()</script>`).handle();
    },
  },
};

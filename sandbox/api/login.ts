import { randomBytes } from 'node:crypto';
import { type Api, Refusal } from '../api';

export const loginApi: Api = {
  'oAuth2/token': {
    open: true,
    handle: ({ tokens, body }) => {
      const token = tokens.renew(body.refresh_token, body.userID);
      if (!token) throw new Refusal(401, 'Please sign in again', 401);
      return token;
    },
  },
  'oAuth2/getConnectionToken': () => ({ connectionToken: randomBytes(16).toString('hex') }),
  'oAuth2/expireAccessToken': ({ tokens, body }) => tokens.expire(body.access_token),
  'oAuth2/migrateToken': ({ tokens, account }) => tokens.issue(account.id),
};

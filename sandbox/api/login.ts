/*
 * Signs users in and hands out, renews and expires their tokens. For a sign-in, `identify` narrows
 * the business's accounts to those that fit the credentials, and the handler needs exactly one of
 * them before it issues a token. The flag `mustAcceptTos` on the account holds up the sign-in
 * until the terms are accepted, either in the sign-in itself or through the separate call.
 */
import { userTypes } from '@/common/user/types';
import { loginPaths, oAuth2Paths } from '@/feature/signIn/login/paths';
import { type Credentials, EXTERNAL_ACCOUNT } from '@/feature/signIn/login/types';
import { type Account, signInOf } from '../accounts';
import { type Api, type Call, Refusal } from '../api';

const accountTypes: Record<string, number> = {
  [EXTERNAL_ACCOUNT.MEMBER]: userTypes.client,
  [EXTERNAL_ACCOUNT.TRAINER]: userTypes.trainer,
};

const identify = ({
  business: { accounts },
  tokens,
  body,
}: Pick<Call<Credentials>, 'business' | 'tokens' | 'body'>) => {
  // A login token takes the place of the email address and password. It is not used up here,
  // because the sign-in can still stop at the terms.
  if ('loginToken' in body) {
    const owner = tokens.loginOwner(body.loginToken);
    return accounts.filter(({ id }) => id === owner);
  }
  // Without `groupId` the same email address and password can fit accounts in several groups, so
  // the result is a list.
  const { email, password, groupId } = body;
  const fits = (account: Account) =>
    account.email === email.trim().toLowerCase() &&
    account.password === password &&
    (groupId ?? account.groupID) === account.groupID;
  // The account type counts only if the request has a `mode`. A mode that is not in `accountTypes`
  // fits no account with a type.
  return accounts.filter(
    (account) => fits(account) && !('mode' in body && accountTypes[body.mode] !== account.accounttype),
  );
};

const pathOf = (path: string) => path.replace(/^\//, '');

export const loginApi: Api = {
  [loginPaths.authorize]: {
    open: true,
    handle: (call: Omit<Call<Credentials & { acceptTos: boolean }>, 'account'>) => {
      const [account, another] = identify(call);
      if (!account) throw new Refusal(401, 'The email address or the password is wrong.', 401);
      // The client can repeat the request with a `groupId` to narrow the result to one business.
      if (another) throw new Refusal(406, 'Please choose your business.', 406);
      const { accounttype } = account;
      // This must stay before `spendLogin`: the client sends the same login token again with
      // `acceptTos`.
      if (account.mustAcceptTos && !call.body.acceptTos) return { mustAcceptTos: true, accounttype };
      account.mustAcceptTos = false;
      if ('loginToken' in call.body) call.tokens.spendLogin(call.body.loginToken);
      return signInOf(account, call.business.groups[account.groupID], call.tokens.issue(account.id));
    },
  },
  [loginPaths.getTos]: ({ account }) => ({ mustAcceptTos: account.mustAcceptTos === true }),
  [loginPaths.acceptTos]: ({ account }) => {
    account.mustAcceptTos = false;
  },

  [pathOf(oAuth2Paths.token)]: {
    open: true,
    handle: ({ tokens, body }) => {
      const token = tokens.renew(body.refresh_token, body.userID);
      if (!token) throw new Refusal(401, 'Please sign in again', 401);
      return token;
    },
  },
  [pathOf(oAuth2Paths.getConnectionToken)]: ({ tokens, account }) => ({
    connectionToken: tokens.issueLogin(account.id),
  }),
  [pathOf(oAuth2Paths.expireAccessToken)]: ({ tokens, body }) => tokens.expire(body.access_token),
  [pathOf(oAuth2Paths.migrateToken)]: ({ tokens, account }) => tokens.issue(account.id),
};

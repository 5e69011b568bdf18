import { randomBytes } from 'node:crypto';
import type { GroupSettings } from '@/common/group/types';
import type { SignIn } from '@/common/user/types';

declare module './business' {
  interface Business {
    /** All accounts that can sign in. The demo page and the tests sign in by their keys. */
    accounts: Account[];
  }
}

/** A demo user who can sign in. */
export type Account = {
  id: number;
  /** The name of this account on the demo page and in the tests, such as "trainer", "client" or "prospect". */
  key: string;
  label: string;
  email: string;
  password: string;
  groupID: number;
  accounttype: number;
  /** The user must accept new terms before signing in. */
  mustAcceptTos?: boolean;
};

/** Returns the response to a sign-in. */
export const signInOf = ({ id, accounttype, groupID }: Account, group: GroupSettings, token: Token): SignIn => ({
  token,
  userid: id,
  accounttype,
  groupID,
  groupname: group.groupName ?? '',
  groupurl: `https://${group.subdomain}.example.com`,
});

export type Token = { token_type: 'Bearer'; access_token: string; refresh_token: string; expires_in: number };

/** Issues and checks access tokens, refresh tokens and login tokens. */
export class Tokens {
  private access = new Map<string, number>();
  private refresh = new Map<string, number>();
  private login = new Map<string, number>();

  issue(userID: number): Token {
    const token: Token = {
      token_type: 'Bearer',
      access_token: randomBytes(16).toString('hex'),
      refresh_token: randomBytes(16).toString('hex'),
      expires_in: 3600,
    };
    this.access.set(token.access_token, userID);
    this.refresh.set(token.refresh_token, userID);
    return token;
  }

  /** Exchanges a refresh token for a new token. Each refresh token works only once. */
  renew(refreshToken: string, userID: number): Token | undefined {
    if (this.refresh.get(refreshToken) !== userID) return undefined;
    this.refresh.delete(refreshToken);
    return this.issue(userID);
  }

  /** Returns a token that signs the user in once without a password. It is used up only by a successful sign-in. */
  issueLogin(userID: number): string {
    const token = randomBytes(16).toString('hex');
    this.login.set(token, userID);
    return token;
  }

  loginOwner(loginToken: string): number | undefined {
    return this.login.get(loginToken);
  }

  spendLogin(loginToken: string) {
    this.login.delete(loginToken);
  }

  owner(accessToken: string): number | undefined {
    return this.access.get(accessToken);
  }

  expire(accessToken: string) {
    this.access.delete(accessToken);
  }

  expireAll() {
    this.access.clear();
  }

  revoke(refreshTokens: string[]) {
    for (const token of refreshTokens) this.refresh.delete(token);
  }

  revokeAll() {
    this.access.clear();
    this.refresh.clear();
  }
}

import { randomBytes } from 'node:crypto';
import type { GroupSettings } from '@/common/group/types';
import type { SignIn } from '@/common/user/types';

declare module './business' {
  interface Business {
    /** Everyone who can sign in. The demo page and the tests enter as them by their keys. */
    accounts: Account[];
  }
}

/** A demo person who can sign in. */
export type Account = {
  id: number;
  /** How the demo page and the tests call this account: "trainer", "client", "prospect". */
  key: string;
  label: string;
  email: string;
  password: string;
  groupID: number;
  accounttype: number;
  /** The terms are new to this person, who can't sign in before agreeing. */
  mustAcceptTos?: boolean;
};

/** What the server tells of somebody who has signed in. */
export const signInOf = ({ id, accounttype, groupID }: Account, group: GroupSettings, token: Token): SignIn => ({
  token,
  userid: id,
  accounttype,
  groupID,
  groupname: group.groupName ?? '',
  groupurl: `https://${group.subdomain}.example.com`,
});

export type Token = { token_type: 'Bearer'; access_token: string; refresh_token: string; expires_in: number };

/** Who may talk to the server, and for how long. */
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

  /** A refresh token serves once. */
  renew(refreshToken: string, userID: number): Token | undefined {
    if (this.refresh.get(refreshToken) !== userID) return undefined;
    this.refresh.delete(refreshToken);
    return this.issue(userID);
  }

  /** Signs somebody in once, without a password. What leads to no sign-in doesn't count. */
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

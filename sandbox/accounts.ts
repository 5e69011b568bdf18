import { randomBytes } from 'node:crypto';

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
};

export type Token = { token_type: 'Bearer'; access_token: string; refresh_token: string; expires_in: number };

/** Who may talk to the server, and for how long. */
export class Tokens {
  private access = new Map<string, number>();
  private refresh = new Map<string, number>();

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

import { map } from 'rxjs';
import type { SignIn } from '@/common/user/types';
import { appConstants } from '@/core/server/constants';
import type { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { loginPaths } from '@/feature/signIn/login/paths';
import type { Credentials } from '@/feature/signIn/login/types';

/** The response if the user must first accept the terms. They depend on the type of account. */
type TosFirst = { mustAcceptTos: true; accounttype: number };

/** Requests for signing in and for the terms of service. */
export class LoginService {
  constructor(private readonly service: RequestService) {}

  authorize$(credentials: Credentials, acceptTos: boolean) {
    const body = {
      ...credentials,
      acceptTos,
      client_id: appConstants.oAuthClientID,
      client_secret: appConstants.oAuthClientSecret,
    };
    return this.service.read$<SignIn | TosFirst>({ url: loginPaths.authorize, body }).pipe(
      map(({ data }): SignIn | TosFirst => {
        if ('mustAcceptTos' in data) return data;
        const { token, userid, accounttype, groupID, groupname, groupurl } = data;
        // A response without these fields isn't from the server: a public network may respond to every request with its own
        // login page.
        if (!token?.access_token || !userid) throw new Error('The answer holds no token');
        return { token, userid, accounttype, groupID, groupname, groupurl };
      }),
    );
  }

  /** Loads whether the terms have changed since the current user accepted them. */
  getTos$() {
    return this.service.read$<{ mustAcceptTos: boolean }>({ url: loginPaths.getTos }).pipe(map(({ data }) => data));
  }
  acceptTos$() {
    return this.service.set$({ url: loginPaths.acceptTos, record: records.terms() });
  }
}

declare module '@/core/store/state' {
  interface Services {
    loginService: LoginService;
  }
}

import { map } from 'rxjs';
import type { Token } from '@/common/user/types';
import { appConstants } from '@/core/server/constants';
import { API_HEADERS } from '@/core/server/context';
import { fetchJsonCompat } from '@/core/server/RequestSender';
import type { RequestService } from '@/core/server/RequestService';
import { reach } from '@/core/server/reach';
import type { Result } from '@/core/server/types';
import { oAuth2Paths } from '@/feature/signIn/login/paths';
import { axios } from '@/platform/http/axios';
import { sentOnce } from '@/platform/http/sentOnce';

/** Requests for tokens. */
export class OAuth2Service {
  constructor(private readonly requestService: RequestService) {}

  /** Returns a short-lived token for the web pages on which users connect partner apps. */
  getConnectionToken$() {
    return this.requestService.read$<{ connectionToken: string }>({ url: oAuth2Paths.getConnectionToken, body: {} });
  }

  expireToken$(token: Token) {
    return this.requestService.sendOnce$({ url: oAuth2Paths.expireAccessToken, body: token });
  }

  migrateToken$(userID: number, token: string) {
    return this.requestService
      .sendOnce$({ url: oAuth2Paths.migrateToken, body: { userID, token } })
      .pipe(map(({ data }) => data));
  }

  /** Doesn't use the request service, because that service calls this function when the server rejects a token. */
  async refreshToken(userID: number, refresh_token: string, accessToken: string): Promise<Result<Token>> {
    const response = await axios.post(
      reach(this.requestService.host + oAuth2Paths.token),
      {
        userID,
        refresh_token,
        grant_type: 'refresh_token',
        client_id: appConstants.oAuthClientID,
        client_secret: appConstants.oAuthClientSecret,
      },
      {
        timeout: appConstants.RequestTimeout,
        headers: { ...API_HEADERS, ...sentOnce, Authorization: `Bearer ${accessToken}` },
      },
    );
    // A response without a token isn't from the server: a public network may respond to every request with its own login page.
    if (!response.data?.access_token) throw new Error('The answer holds no token');
    return fetchJsonCompat(response);
  }
}

declare module '@/core/store/state' {
  interface Services {
    oAuth2Service: OAuth2Service;
  }
}

import { map } from 'rxjs';
import type { Token } from '@/common/user/types';
import { appConstants } from '@/core/server/constants';
import { API_HEADERS } from '@/core/server/context';
import { fetchJsonCompat, type RequestService } from '@/core/server/RequestService';
import { reach } from '@/core/server/reach';
import type { Result } from '@/core/server/types';
import { oAuth2Paths } from '@/feature/signIn/login/paths';
import { axios } from '@/platform/http/axios';
import { sentOnce } from '@/platform/http/sentOnce';

/** The server's token endpoint. */
export class OAuth2Service {
  constructor(private readonly requestService: RequestService) {}

  /** A short-lived token for the pages where partners are connected. */
  getConnectionToken$() {
    return this.requestService.read$<{ connectionToken: string }>({ url: oAuth2Paths.getConnectionToken, body: {} });
  }

  expireToken$(token: Token) {
    return this.requestService.tell$({ url: oAuth2Paths.expireAccessToken, body: token });
  }

  migrateToken$(userID: number, token: string) {
    return this.requestService
      .tell$({ url: oAuth2Paths.migrateToken, body: { userID, token } })
      .pipe(map(({ data }) => data));
  }

  /** Goes past the request service: its answer to a refused token is to ask for a new one here. */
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
    // A network that wants a sign-in of its own answers anything with its page.
    if (!response.data?.access_token) throw new Error('The answer holds no token');
    return fetchJsonCompat(response);
  }
}

declare module '@/core/store/state' {
  interface Services {
    oAuth2Service: OAuth2Service;
  }
}

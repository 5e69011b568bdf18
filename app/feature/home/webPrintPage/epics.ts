import { catchError, ignoreElements, tap } from 'rxjs';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { handleServerError, ifConnected } from '@/core/requests/helpers';
import { appConstants } from '@/core/server/constants';
import type { Epic } from '@/core/store/epics';
import { ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { openWebPrintPage } from '@/feature/home/webPrintPage/actions';
import type { PrintConfig } from '@/feature/home/webPrintPage/types';

/** Encodes the text as UTF-8 first, because `btoa` accepts only characters up to one byte. */
const encode = (config: PrintConfig) => btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(config))));

/** Opens the print page. Its address contains a token that signs the user in. So never log this address. */
export const openWebPrintPageEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openWebPrintPage),
    exhaustRepeats(({ payload: { config } }) => {
      const { Group, User, userService } = services;
      const userID = User.id(getState());
      const host = `${Group.groupSubdomain(getState())}.${appConstants.InternalDomainUrl}`;
      return userService.getLoginToken$(userID).pipe(
        untilScreenLeft(services),
        // Don't escape the parameters, because the page doesn't decode them.
        tap(({ token }) =>
          externalLinks.openApp(
            `https://${host}/app/print/?config=${encode(config)}&logintoken=${token}&userid=${userID}`,
          ),
        ),
        ignoreElements(),
        catchError(handleServerError(strings.dialogs.errorTryAgain)),
        ifConnected,
      );
    }),
  );

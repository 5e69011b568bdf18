import { catchError, ignoreElements, tap } from 'rxjs';
import { whileThere } from '@/common/navigation/rememberScreen';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { handleServerError, ifConnected } from '@/core/requests/helpers';
import { appConstants } from '@/core/server/constants';
import type { Epic } from '@/core/store/epics';
import { ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { openWebPrintPage } from '@/feature/home/webPrintPage/actions';
import type { PrintConfig } from '@/feature/home/webPrintPage/types';

/** Base64 stands for bytes, and a text may hold any letter. */
const encode = (config: PrintConfig) => btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(config))));

/** The page signs the user in by a token in its address, which therefore must never be logged. */
export const openWebPrintPageEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openWebPrintPage),
    exhaustRepeats(({ payload: { config } }) => {
      const { Group, User, userService } = services;
      const userID = User.id(getState());
      const host = `${Group.groupSubdomain(getState())}.${appConstants.InternalDomainUrl}`;
      return userService.getLoginToken$(userID).pipe(
        whileThere(services),
        // The page takes the text as it is, without any escaping.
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

import { catchError, map, mergeMap, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { endForm } from '@/common/workflow/endForm';
import { handleServerError, ifConnected } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { emailAppSupport, sendEmailToZendesk } from '@/feature/home/support/actions';

const emailAppSupportEpic: Epic = (actions) =>
  actions.pipe(
    ofType(emailAppSupport),
    map(({ payload: { subject } }) =>
      navigateTo('EmailAppSupport', { subject, transition: { type: 'slideVertical' } }),
    ),
  );

/** If sending fails, the screen stays open with the text, so that the user can try again. */
const zendeskEmailEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(sendEmailToZendesk),
    mergeMap(({ payload, meta: { subject } }) =>
      services.SystemSupportService.send$(payload, subject).pipe(
        tap(() => services.InfoBlock.showSentBlock()),
        endForm(services, () => []),
        catchError(handleServerError(strings.dialogs.errorTryAgain)),
        ifConnected,
      ),
    ),
  );

export const appSupportEpics = combineEpics(emailAppSupportEpic);
export const supportEmailEpics = combineEpics(zendeskEmailEpic);

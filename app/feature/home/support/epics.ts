import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { emailAppSupport, sendEmailToZendesk } from '@/feature/home/support/actions';

const emailAppSupportEpic: Epic = (actions) =>
  actions.pipe(
    ofType(emailAppSupport),
    map(({ payload: { subject } }) =>
      navigateTo('EmailAppSupport', { subject, transition: { type: 'slideVertical' } }),
    ),
  );

/** The screen stays open with its text when the message couldn't be sent. */
const zendeskEmailEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(sendEmailToZendesk),
    mergeMap(({ payload, meta: { subject } }) => {
      const leave = leaveScreen(services);
      return services.SystemSupportService.send$(payload, subject).pipe(
        mergeMap(() => {
          services.InfoBlock.showSentBlock();
          return leave();
        }),
        catchFailure(),
      );
    }),
  );

export const appSupportEpics = combineEpics(emailAppSupportEpic);
export const supportEmailEpics = combineEpics(zendeskEmailEpic);

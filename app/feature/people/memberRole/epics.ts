import { mergeMap, type Observable, tap } from 'rxjs';
import { userProfileUpdate } from '@/common/user/actions';
import { getUserProfiles, refreshClientList } from '@/common/user/requests/actions';
import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { changePrivilege, switchUserLocation, switchUserTrainer } from '@/feature/people/memberRole/actions';

/** Loads the client's profile and the client list again. */
const reload = (userID: number) => [getUserProfiles([userID]), refreshClientList()];

const explainFailure =
  ({ getState }: StoreHandle, { User }: Services) =>
  <Value>(values: Observable<Value>) =>
    values.pipe(
      answerFailure((failure) => {
        const { title, message } = getChangeClientErrorText(User.isRegularTrainer(getState(), true), failure);
        return [showInfo(title, message)];
      }),
    );

const memberRoleEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(changePrivilege),
    mergeMap(({ payload: { userID, ...edited }, meta: { seen } }) =>
      services.userService.setPrivilege$(userID, { seen, edited }).pipe(
        endForm(services, () => [userProfileUpdate(userID, { role: edited.role }), ...reload(userID)]),
        explainFailure(store, services),
      ),
    ),
  );

const switchUserTrainerEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(switchUserTrainer),
    mergeMap(({ payload: { userID, ...edited }, meta: { seen } }) =>
      services.userService.switchTrainer$(userID, { seen, edited }).pipe(
        tap(() => services.InfoBlock.showSavedBlock()),
        endForm(services, () => reload(userID)),
        explainFailure(store, services),
      ),
    ),
  );

const switchUserLocationEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(switchUserLocation),
    mergeMap(({ payload: { userID, locationID } }) =>
      services.userService.switchLocation$(userID, locationID).pipe(
        tap(() => services.InfoBlock.showSavedBlock()),
        endForm(services, () => reload(userID)),
        catchFailure(showInfo(strings.dialogs.error, strings.dialogs.errorSave)),
      ),
    ),
  );

export const memberRoleEpics = combineEpics(memberRoleEpic, switchUserTrainerEpic, switchUserLocationEpic);

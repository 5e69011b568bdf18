import { mergeMap, type Observable, tap } from 'rxjs';
import { userProfileUpdate } from '@/common/user/actions';
import { getUserProfiles, refreshClientList } from '@/common/user/requests/actions';
import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getKnownTrainers } from '@/feature/people/clients/selectors/trainers';
import { changePrivilege, switchUserLocation, switchUserTrainer } from '@/feature/people/memberRole/actions';

/**
 * Shows what has changed in the client's profile, and loads the profile and the client list again. The reload may fail, and the
 * profile would then show the former trainer.
 */
const showChange = (userID: number, change: UserProfile, state: RootState): Action[] => {
  // Without the trainer's record, keep the name in the profile: a change of the role alone also contains the trainer's id.
  const trainer = getKnownTrainers(state).find(({ id }) => id === change.trainerID);
  return [
    userProfileUpdate(userID, { ...change, ...(trainer && { trainerName: User.userName(trainer) }) }),
    getUserProfiles([userID]),
    refreshClientList(),
  ];
};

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
        endForm(services, () => showChange(userID, { ...edited, status: 'active' }, store.getState())),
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
        endForm(services, () => showChange(userID, edited, store.getState())),
        explainFailure(store, services),
      ),
    ),
  );

const switchUserLocationEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(switchUserLocation),
    mergeMap(({ payload: { userID, locationID } }) =>
      services.userService.switchLocation$(userID, locationID).pipe(
        tap(() => services.InfoBlock.showSavedBlock()),
        endForm(services, () => showChange(userID, { locationID }, getState())),
        catchFailure(showInfo(strings.dialogs.error, strings.dialogs.errorSave)),
      ),
    ),
  );

export const memberRoleEpics = combineEpics(memberRoleEpic, switchUserTrainerEpic, switchUserLocationEpic);

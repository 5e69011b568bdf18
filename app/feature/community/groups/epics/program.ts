import { catchError, concat, defer, mergeMap, of, tap } from 'rxjs';
import { endForm } from '@/common/workflow/endForm';
import { showPromt } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { forPressedForm } from '@/core/requests/pressedForm';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addProgramToGroup,
  handleSubscribeToProgram,
  storeGroupAddons,
  subscribeToProgram,
  unsubscribeFromProgram,
} from '@/feature/community/groups/actions';
import { refreshGroup$, reloadAddons, withAddonsProgress } from '@/feature/community/groups/epics/shared';
import { masterProgram } from '@/feature/community/groups/groupSidePanelSelectors';
import { getGroupById, getGroupSize } from '@/feature/community/groups/selectors';
import { getGroupAddons } from '@/feature/community/groups/settingsSelectors';
import { type GroupProgram, SUBSCRIBE_TYPE } from '@/feature/community/groups/types';
import { changeDatePickerVisibility } from '@/feature/training/programs/library/actions';

const addProgramToGroupEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(addProgramToGroup),
    checkConnectionBefore(({ payload: { groupID, programID, startDate, subscribeType = SUBSCRIBE_TYPE.ADDON } }) => [
      changeDatePickerVisibility(false),
      handleSubscribeToProgram(groupID, programID, startDate, subscribeType),
      qlUsageThrowEvent(QlUsage.EVENT_ACTION.GROUPS_SIDEPANEL_PROGRAM_ATTACH),
    ]),
  );

const handelSubscribeToProgramEpic: Epic = (actions, { dispatch, getState }) =>
  actions.pipe(
    ofType(handleSubscribeToProgram),
    mergeMap(({ payload: { groupID, programID, startDate, subscribeType } }) => {
      const state = getState();
      // The store contains the group's size twice, and either number may be outdated. So use the higher one.
      const members = Math.max(getGroupSize(groupID)(state) ?? 0, getGroupById(groupID)(state)?.numberOfUsers ?? 0);
      const { program, subscribeType: current } = masterProgram(groupID)(state);
      const isCoreAlready = current === SUBSCRIBE_TYPE.CORE && program?.id === programID;
      const subscribe = subscribeToProgram(groupID, programID, startDate, subscribeType);
      if (subscribeType !== SUBSCRIBE_TYPE.CORE || isCoreAlready || members <= 1) return of(subscribe);

      const replace = forPressedForm(() => {
        dispatch(changeDatePickerVisibility(false));
        dispatch(subscribe);
      });
      const { cancel, replace: replaceText, subscribeAsWarningTitle, subscribeAsWarningMessage } = strings.groups;
      return of(
        showPromt(subscribeAsWarningTitle, subscribeAsWarningMessage, [
          { text: cancel, style: 'cancel' },
          { text: replaceText, style: 'destructive', onPress: replace },
        ]),
      );
    }),
  );

/** Shows the changed program of a group at once, and reloads the group. */
const showChange$ = (id: number, store: StoreHandle, services: Services, saved: GroupProgram) => {
  const addons = getGroupAddons(store.getState(), id);
  return concat(
    of(...(addons ? [storeGroupAddons({ id, addons: { ...addons, masterProgram: saved } })] : [])),
    refreshGroup$(id, services),
    defer(() => reloadAddons(store, id).map(inPlace)),
  );
};

const subscribeToProgramEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(subscribeToProgram),
    mergeMap((asked) => {
      const { id, programId, startDate, subscribeType = SUBSCRIBE_TYPE.CORE } = asked.payload;
      const { InfoBlock, userGroupService } = services;
      const seen = masterProgram(id)(store.getState());
      const chosen: GroupProgram = {
        enabled: true,
        program: { id: programId },
        startType: 'specificDate',
        startDate,
        subscribeType,
      };
      /** Whether the group has a new program, of which only the id is known. */
      let isUnknown = false;
      const change$ = of(asked).pipe(
        checkConnectionBefore(() =>
          userGroupService.setProgram$(id, chosen, seen).pipe(
            tap(() => InfoBlock.showDoneBlock()),
            endForm(services, () => {
              isUnknown = seen.program?.id !== programId;
              return isUnknown
                ? refreshGroup$(id, services)
                : showChange$(id, store, services, { ...chosen, program: seen.program });
            }),
            catchError(handleServerError(strings.dialogs.errorSave)),
          ),
        ),
        withAddonsProgress,
      );
      // Load the new program after the change has ended, because its end also hides the loading indicator of this load.
      return concat(
        change$,
        defer(() => (isUnknown ? reloadAddons(store, id) : [])),
      );
    }),
  );

const unsubscribeFromProgramEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(unsubscribeFromProgram),
    mergeMap((asked) => {
      const { id } = asked.payload;
      const seen = masterProgram(id)(store.getState());
      return of(asked).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.setProgram$(id, {}, seen).pipe(
            mergeMap(() => {
              services.InfoBlock.showDetachedBlock();
              return showChange$(id, store, services, {});
            }),
            catchError(handleServerError(strings.dialogs.errorSave)),
          ),
        ),
        withAddonsProgress,
      );
    }),
  );

export const programEpics = combineEpics(
  addProgramToGroupEpic,
  handelSubscribeToProgramEpic,
  subscribeToProgramEpic,
  unsubscribeFromProgramEpic,
);

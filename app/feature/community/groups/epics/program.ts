import { catchError, concat, defer, mergeMap, of, tap } from 'rxjs';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { endForm } from '@/common/workflow/endForm';
import { showPromt } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { forPressedForm } from '@/core/requests/pressedForm';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  addProgramToGroup,
  getUserGroup,
  handleSubscribeToProgram,
  storeGroupAddons,
  subscribeToProgram,
  unsubscribeFromProgram,
} from '@/feature/community/groups/actions';
import { reloadAddons, whileSaving } from '@/feature/community/groups/epics/shared';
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
const showChange$ = (id: number, store: StoreHandle, saved: GroupProgram) => {
  const addons = getGroupAddons(store.getState(), id);
  return concat(
    of(...(addons ? [storeGroupAddons({ id, addons: { ...addons, masterProgram: saved } })] : [])),
    defer(() => reloadAddons(store, id).map(inPlace)),
    // An epic of its own reloads the group. Otherwise the group's screens would be covered until the response.
    of(getUserGroup(id)),
  );
};

/** Returns a program that a leader has selected in the library. The name is missing if no loaded list contains it. */
const findInLibrary = ({ program: { programs, searchedPrograms } }: RootState, id: number) => {
  const all = [...(programs.mine ?? []), ...(programs.shared ?? []), ...searchedPrograms];
  return { id, name: all.find((program) => program.id === id)?.name };
};

const subscribeToProgramEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(subscribeToProgram),
    mergeMap((asked) => {
      const { id, programId, startDate, subscribeType = SUBSCRIBE_TYPE.CORE } = asked.payload;
      const { InfoBlock, userGroupService } = services;
      const state = store.getState();
      const seen = masterProgram(id)(state);
      const program = seen.program?.id === programId ? seen.program : findInLibrary(state, programId);
      const chosen: GroupProgram = {
        enabled: true,
        program: { id: programId },
        startType: 'specificDate',
        startDate,
        subscribeType,
      };
      return of(asked).pipe(
        checkConnectionBefore(() =>
          userGroupService.setProgram$(id, chosen, seen).pipe(
            tap(() => InfoBlock.showDoneBlock()),
            endForm(services, () => showChange$(id, store, { ...chosen, program })),
            catchError(handleServerError(strings.dialogs.errorSave)),
          ),
        ),
        whileSaving(id),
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
              return showChange$(id, store, {});
            }),
            addSubjectOnceLeft(getGroupById(id)(store.getState())?.name, services),
            catchError(handleServerError(strings.dialogs.errorSave)),
          ),
        ),
        whileSaving(id),
      );
    }),
  );

export const programEpics = combineEpics(
  addProgramToGroupEpic,
  handelSubscribeToProgramEpic,
  subscribeToProgramEpic,
  unsubscribeFromProgramEpic,
);

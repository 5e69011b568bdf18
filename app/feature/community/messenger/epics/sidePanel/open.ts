import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  openAttachProgram,
  openEditProgram,
  openFilesScreen,
  openSidePanel,
} from '@/feature/community/messenger/actions/sidePanel';
import { attachmentEpics } from '@/feature/community/messenger/epics/sidePanel/attachments';
import { getPrograms } from '@/feature/training/programs/library/actions';

/** Doesn't report the opening to analytics, because the navigation container reports each tab that comes to the front. */
const openSidePanelEpic: Epic = (actions, { getState }, { RouteNames, User }) =>
  actions.pipe(
    ofType(openSidePanel),
    map(({ payload }) =>
      navigateTo(
        User.isTrainer(getState()) ? RouteNames.MessengerSidePanelTrainer : RouteNames.MessengerSidePanelClient,
        { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_HORIZONTAL } },
      ),
    ),
  );

const openAttachProgramEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openAttachProgram),
    mergeMap(({ payload }) => [
      getPrograms(),
      navigateTo(RouteNames.SubscribeToProgram, payload, `groupProgram/${payload.groupID}`),
    ]),
  );

const openEditProgramEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openEditProgram),
    map(({ payload }) => navigateTo(RouteNames.EditProgramStartDate, payload, `programStart/${payload.groupID}`)),
  );

const openFilesScreenEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openFilesScreen),
    map(({ payload }) => navigateTo(RouteNames.FilesScreen, payload)),
  );

export const sidePanelEpics = combineEpics(
  openSidePanelEpic,
  openAttachProgramEpic,
  openEditProgramEpic,
  openFilesScreenEpic,
  attachmentEpics,
);

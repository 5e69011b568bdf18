/*
 * Turns requests to open the side panel or its program screens into navigation. The role of the
 * user decides which panel opens, and some requests send a second action along: a usage event for
 * clients, or a fetch of programs before attaching one. The combined epic at the end is what the
 * store runs.
 */
import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { openAttachProgram, openEditProgram, openSidePanel } from '@/feature/messenger/actions/sidePanel';
import { getPrograms } from '@/feature/programLibrary/actions';

const openSidePanelEpic: Epic = (actions, { getState }, { QlUsage, RouteNames, User }) =>
  actions.pipe(
    ofType(openSidePanel),
    mergeMap(({ payload }) => {
      // The transition is spread last, so it replaces one that the payload might carry.
      const params = { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_HORIZONTAL } };
      // The role is read when the action arrives, not when the epic starts.
      if (User.isTrainer(getState())) return [navigateTo(RouteNames.MessengerSidePanelTrainer, params)];
      // The panel of trainers has tabs, which are counted whenever they come to the front.
      return [
        navigateTo(RouteNames.MessengerSidePanelClient, params),
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.GROUPS_SIDEPANEL_MENU, { tab: 'summary' }),
      ];
    }),
  );

/**
 * The fetch is dispatched before the navigation, and the screen opens without waiting for its
 * result.
 */
const openAttachProgramEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openAttachProgram),
    mergeMap(({ payload }) => [getPrograms(), navigateTo(RouteNames.SubscribeToProgram, payload)]),
  );

const openEditProgramEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openEditProgram),
    map(({ payload }) => navigateTo(RouteNames.EditProgramStartDate, payload)),
  );

export const sidePanelEpics = combineEpics(openSidePanelEpic, openAttachProgramEpic, openEditProgramEpic);

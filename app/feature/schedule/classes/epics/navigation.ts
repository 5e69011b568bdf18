import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import type { Generation } from '@/feature/schedule/classes/generations';

const openClass =
  ({ actions, routes, transition }: Generation): Epic =>
  (stream) =>
    stream.pipe(
      ofType(actions.openClassAction),
      map(({ payload }) =>
        navigateTo(routes.details, { ...payload, ...(transition && { transition }) }, `class/${payload.eventID}`),
      ),
    );

const openFinderOf =
  ({ actions, filterActions, routes }: Generation): Epic =>
  (stream) =>
    stream.pipe(
      ofType(actions.navigateSelectLocation),
      mergeMap(({ payload }): Action[] => [
        actions.selectLocationAction(payload.location),
        // Reset the filters, because they may still contain another club.
        filterActions.setupDefaultFilterValues(),
        actions.refreshClassesAction(),
        navigateTo(routes.finder),
      ]),
    );

const openFinder =
  ({ actions, routes }: Generation): Epic =>
  (stream) =>
    stream.pipe(
      ofType(actions.navigateToFindAClass),
      mergeMap((): Action[] => [navigateTo(routes.finder), qlUsageThrowEvent(EVENT_ACTION.CLASS_FINDER_FIND_A_CLASS)]),
    );

export const buildNavigationEpics = (generation: Generation) =>
  combineEpics(openClass(generation), openFinderOf(generation), openFinder(generation));

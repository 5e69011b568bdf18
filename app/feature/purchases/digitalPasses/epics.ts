import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openDigitalPasses } from '@/feature/purchases/digitalPasses/actions';

const openDigitalPassesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDigitalPasses),
    mergeMap(() => [
      navigateTo(RouteNames.DigitalPasses, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
      qlUsageThrowEvent(EVENT_ACTION.CLASS_FINDER_PASS_OPEN),
    ]),
  );

export const digitalPassEpics = combineEpics(openDigitalPassesEpic);

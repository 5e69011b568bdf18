/*
 * Turns each `openNewMessageCompose` action into navigation to the compose screen, sliding
 * vertically. The action's payload is not read, so the transition is the only parameter handed
 * over.
 */
import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { openNewMessageCompose } from '@/feature/messenger/actions';

export const openNewMessageComposeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNewMessageCompose),
    map(() => navigateTo(RouteNames.NewMessageCompose, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } })),
  );

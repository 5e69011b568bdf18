/*
 * Opens the screen for a new message with a vertical slide and then resets the compose state, so
 * that nothing of an earlier message carries over.
 */
import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { clearMessageComposeState, openNewMessageCompose } from '@/feature/community/messenger/actions/compose';

export const openCompose = (key?: string) =>
  navigateTo(RouteNames.NewMessageCompose, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }, key);

export const openNewMessageComposeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNewMessageCompose),
    mergeMap(() => [openCompose(), clearMessageComposeState()]),
  );

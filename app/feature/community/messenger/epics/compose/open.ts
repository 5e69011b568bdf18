import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { clearMessageComposeState, openNewMessageCompose } from '@/feature/community/messenger/actions/compose';

export const openNewMessageComposeEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openNewMessageCompose),
    mergeMap(() => [
      navigateTo(RouteNames.NewMessageCompose, { transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
      clearMessageComposeState(),
    ]),
  );

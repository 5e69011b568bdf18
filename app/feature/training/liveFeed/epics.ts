import { map, mergeMap } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';
import { messageWorkoutStatus } from '@/feature/community/messenger/actions/threadStore';

/** Loads the users of a shared workout. On an error, the list keeps its content. */
export const getWodStatusEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(getMessageWodStatus),
    mergeMap(({ payload: { messageId, statusType, start, count } }) =>
      messengerService.getWorkoutStatus$(messageId, statusType, start, count).pipe(
        map((page) => messageWorkoutStatus(messageId, statusType, page)),
        catchFailure(),
      ),
    ),
  );

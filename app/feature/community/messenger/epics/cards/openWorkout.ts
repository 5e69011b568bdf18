import { map } from 'rxjs';
import { type Epic, ofType } from '@/core/store/epics';
import { EVENT_FROM } from '@/core/usage/types';
import { openMessengerWorkout } from '@/feature/community/messenger/actions/media';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { openDailyWorkout, openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';

/** Clients who already have their own copy of a shared workout continue with that copy. Trainers see the shared workout. */
export const openWorkoutEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openMessengerWorkout),
    map(({ payload: { messageId, workoutId, dailyWorkoutID } }) => {
      const isTrainer = User.isTrainer(getState());
      // A message that isn't sent yet has no id on the server.
      const messageID = isLocalId(messageId) ? null : Number(messageId);
      const qlUsageInfo = { from: EVENT_FROM.GROUP_MESSAGE, wod: true };
      return dailyWorkoutID && !isTrainer
        ? openDailyWorkout({ id: dailyWorkoutID, messageID, qlUsageInfo })
        : openWorkoutDef({
            id: workoutId,
            mode: isTrainer ? MODES.DISPLAY_ONLY : MODES.START_ONLY,
            planId: null,
            messageID,
            qlUsageInfo,
            userProgramID: null,
            from: FROM.FROM_PLAN,
          });
    }),
  );

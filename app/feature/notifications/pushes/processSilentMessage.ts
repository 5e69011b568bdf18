import type { Action } from '@/core/store/action';
import {
  openMealPlannerSilent,
  pushChallengeStartSilent,
  pushMfpSyncFailedSilent,
  refreshCalSilent,
  refreshExerciseVideoSilent,
  refreshProfileVideoSilent,
  refreshWelcomeVideoSilent,
  sessionCreditGiftedSilent,
  trainerCancelAppointmentSilent,
  trainerUpdateAppointmentSilent,
  trainerUpdateCalendarSilent,
  trainerUpdateMealPlanSilent,
  updateTrainingPlanSilent,
} from '@/feature/notifications/pushes/actions';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS, type PushRecord } from '@/feature/notifications/pushes/types';

const calendarChange = ({ type }: PushRecord) => {
  switch (type) {
    case PUSH_ACTIONS.APPOINTMENT_SCHEDULED:
    case PUSH_ACTIONS.APPOINTMENT_RESCHEDULED:
      return trainerUpdateAppointmentSilent();
    case PUSH_ACTIONS.APPOINTMENT_CANCELED:
    case PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT:
      return trainerCancelAppointmentSilent();
    default:
      return trainerUpdateCalendarSilent();
  }
};

const refreshFor = (record: PushRecord): Action[] => {
  switch (record.action) {
    case PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN:
      return [updateTrainingPlanSilent()];
    case PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN:
      return [trainerUpdateMealPlanSilent()];
    case PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR:
      return [calendarChange(record)];
    case PUSH_ACTIONS.REFRESH_CAL:
      return [refreshCalSilent()];
    case PUSH_ACTIONS.REFRESH_VIDEO_WELCOME_VIDEO:
      return [refreshWelcomeVideoSilent()];
    case PUSH_ACTIONS.REFRESH_VIDEO_PROFILE_VIDEO:
      return [refreshProfileVideoSilent()];
    case PUSH_ACTIONS.REFRESH_VIDEO_EXERCISE_VIDEO:
      return [refreshExerciseVideoSilent(record)];
    case PUSH_ACTIONS.APP_OPEN:
      if (record.type === PUSH_ACTIONS.MFP_SYNC_FAILED) return [pushMfpSyncFailedSilent()];
      return record.type === PUSH_ACTIONS.MEAL_PLAN_UPDATED ? [openMealPlannerSilent()] : [];
    case PUSH_ACTIONS.CHALLENGE_START:
    case PUSH_ACTIONS.CHALLENGE_PARTICIPANT_ADDED:
      return [pushChallengeStartSilent()];
    case PUSH_ACTIONS.SESSION_CREDIT_GIFTED:
      return [sessionCreditGiftedSilent()];
    default:
      return [];
  }
};

/**
 * Returns the actions that reload outdated data after a push. The data is reloaded even if the user doesn't press the
 * push.
 */
export const processSilentMessage = ({ data }: { data: Record<string, unknown> }): Action[] => {
  try {
    return refreshFor(readRecord(data));
  } catch {
    return [];
  }
};

/*
 * Sends workouts, products and appointments as replies in messenger threads, and loads the
 * workouts that cards show. A share action is first checked for its target: it becomes either a
 * compose action for a new message or a post action for an existing thread. A post action yields
 * two actions in this order, `replyInThread` and a navigation. The reply has two forms: the
 * request body for the server, and a local message with the record to display.
 */
import { map, mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  postAppointmentMessageCompose,
  postProductMessageCompose,
} from '@/feature/community/messenger/actions/compose';
import {
  getWodById,
  postMessengerAppointment,
  postMessengerProduct,
  postMessengerWod,
  replyInThread,
  shareMessengerAppointment,
  shareMessengerProduct,
} from '@/feature/community/messenger/actions/sending';
import { openWorkoutEpic } from '@/feature/community/messenger/epics/cards/openWorkout';
import { isForNewMessage } from '@/feature/community/messenger/isForNewMessage';
import { getMessageModel, messageModelWithWod } from '@/feature/community/messenger/messageModels';
import { getGroupOfThread } from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import { threadKey } from '@/feature/community/messenger/threadKey';
import type { ReplyRequest } from '@/feature/community/messenger/types';
import { fetchDefDataSuccess, storeWorkoutDefError } from '@/feature/training/workoutDef/actions';
import { selectWorkoutDef } from '@/feature/training/workoutDef/selectors';

/**
 * The fields that the card requests have in common. `satisfies` checks them against `ReplyRequest`
 * without widening the result to that type, and the callers add the info of their card to a spread
 * copy.
 */
const requestOf = (threadID: number, body: string) => ({ threadID, body, type: 'text' }) satisfies ReplyRequest;

/**
 * Shares a workout that the user has selected on screens in front of the thread. Then goes back to exactly this thread. If
 * another thread were in front, the user's next message could go to the wrong people.
 */
const postWodEpic: Epic = (actions, { getState }, { RouteNames }) =>
  actions.pipe(
    ofType(postMessengerWod),
    mergeMap(({ payload: { threadID, workoutId, text } }) => {
      const state = getState();
      // Undefined for a thread without a group. It decides between the two routes, and the group
      // route needs it as a parameter: thread 8 of group 3 opens with `{ threadId: 8, groupId: 3
      // }`.
      const groupId = getGroupOfThread(threadID)(state)?.id;
      return [
        replyInThread(
          { ...requestOf(threadID, text), workoutInfo: { workoutID: Number(workoutId) } },
          messageModelWithWod(getCurrentUserData(state), text, workoutId),
        ),
        groupId === undefined
          ? navigateTo(RouteNames.MessengerThreadV4, { threadId: threadID }, threadKey(threadID))
          : navigateTo(RouteNames.GroupThreadV4, { threadId: threadID, groupId }, threadKey(threadID)),
      ];
    }),
  );

const postProductEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postMessengerProduct),
    mergeMap(({ payload: { threadID, productInfo, text } }) => {
      // The server gets only these two ids. The local message gets the complete `productInfo`,
      // including its `detail`, so the name of the plan is at hand for the card.
      const { planID, couponID } = productInfo;
      return [
        replyInThread(
          { ...requestOf(threadID, text), productInfo: { planID, couponID } },
          { ...getMessageModel(getCurrentUserData(getState()), text), productInfo },
        ),
        navigateBack(),
      ];
    }),
  );

/**
 * An info that is undefined adds no key to the request, because spreading `undefined` adds
 * nothing. An own appointment type is reduced to its id, whereas an external one is sent whole.
 * The local message gets both infos as they came.
 */
const postAppointmentEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postMessengerAppointment),
    mergeMap(({ payload: { threadID, text, appointmentInfo, externalAppointmentInfo } }) => [
      replyInThread(
        {
          ...requestOf(threadID, text),
          ...(appointmentInfo && { appointmentInfo: { appointmentTypeID: appointmentInfo.appointmentTypeID } }),
          ...(externalAppointmentInfo && { externalAppointmentInfo }),
        },
        { ...getMessageModel(getCurrentUserData(getState()), text), appointmentInfo, externalAppointmentInfo },
      ),
      navigateBack(),
    ]),
  );

/**
 * Without a thread, the offer goes to the clients selected for a new message. A known thread id
 * doesn't rule that out, because the compose screen may have found this thread for its clients. So
 * `isForNewMessage` decides, using the state at the time of the action.
 */
const shareProductEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(shareMessengerProduct),
    map(({ payload: { threadID, productInfo, text } }) =>
      threadID === undefined || isForNewMessage(threadID, getState())
        ? postProductMessageCompose(threadID, text, productInfo)
        : postMessengerProduct(threadID, productInfo, text),
    ),
  );

const shareAppointmentEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(shareMessengerAppointment),
    map(({ payload: { threadID, appointmentInfo, text, externalAppointmentInfo } }) =>
      threadID === undefined || isForNewMessage(threadID, getState())
        ? postAppointmentMessageCompose(threadID, text, appointmentInfo, externalAppointmentInfo)
        : postMessengerAppointment(threadID, text, appointmentInfo, externalAppointmentInfo),
    ),
  );

/** Loads a workout for a card. This request doesn't load the id of the workout's plan, so the stored one is kept. */
const getWodByIdEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(getWodById),
    mergeMap(({ payload: { workoutId } }) =>
      workoutDefService.get$(User.id(getState(), true), [workoutId]).pipe(
        map(({ data }) =>
          // If the workout was deleted, the server may send an empty list instead of an error.
          data.workoutDef.length
            ? fetchDefDataSuccess(data, workoutId, selectWorkoutDef(getState(), workoutId)?.planId)
            : storeWorkoutDefError(ERRORS.ENTRY_DELETED, workoutId),
        ),
        answerFailure((failure) => {
          // The response data of the failure determines the error: code 403 gives NO_PRIVILEGE,
          // and a failure without a response counts as CONNECTION_ERROR.
          const error = getErrorType(getErrorResponseData(failure));
          // Without a connection, the stored workout stays visible.
          const staysShown = error === ERRORS.CONNECTION_ERROR && selectWorkoutDef(getState(), workoutId);
          // An empty list emits nothing, so the store isn't touched. A connection error is still
          // stored if there is no workout to show, and other errors are stored even if there is
          // one.
          return staysShown ? [] : [storeWorkoutDefError(error, workoutId)];
        }),
      ),
    ),
  );

export const cardEpics = combineEpics(
  postWodEpic,
  postProductEpic,
  postAppointmentEpic,
  shareProductEpic,
  shareAppointmentEpic,
  getWodByIdEpic,
  openWorkoutEpic,
);

import { map, mergeMap, startWith, switchMap, throttleTime } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, checkConnectionBefore, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  cleanUpVideoRoom,
  joinVideoCall,
  openVideoCall,
  ratingVideoCall,
  setAppointmentID,
  setVideoRoomInfo,
  setVideoRoomState,
} from '@/feature/community/videoCall/actions';
import { getVideoCall } from '@/feature/community/videoCall/selectors';
import { RoomState } from '@/feature/community/videoCall/types';
import { getInternalEventCategory } from '@/feature/schedule/appointments/rules';
import { getApptById } from '@/feature/schedule/appointments/selectors';
import { EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';

const PAUSE = 1000;
const transition = { type: TRANSITION_TYPES.SLIDE_HORIZONTAL, disableGesture: true };
const texts = strings.videoCall.error;

const openVideoCallEpic: Epic = (actions, { getState }, { RouteNames }) =>
  actions.pipe(
    ofType(openVideoCall),
    throttleTime(PAUSE),
    checkConnectionBefore(({ payload: { appointmentID } }): Action[] => {
      const call = getVideoCall(getState());
      // All calls share one screen, because there is only one camera. So a new call replaces the old one.
      const toCall = navigateTo(RouteNames.VideoCall, { appointmentID, transition }, RouteNames.VideoCall);
      // If the call is still running, only its screen opens again.
      if (call.appointmentID === appointmentID && call.roomState === RoomState.Connected) return [toCall];
      return [toCall, setAppointmentID(appointmentID), joinVideoCall(appointmentID)];
    }, texts.noConnection),
  );

const buildRespErrorMessage = (failure: unknown, category?: EventCategory) => {
  const messages: Record<number, string> = {
    [RefusalCode.callNotStarted]: texts.inFuture,
    [RefusalCode.callIsOver]: texts.inPast[getInternalEventCategory(category)],
    [RefusalCode.noVideoCredit]: texts.noCredit,
  };
  const { code = 0 } = getErrorResponseData(failure) ?? {};
  return showInfo(texts.notAvailable, messages[code] ?? texts.somethingWentWrong);
};

const waiting: RoomState[] = [RoomState.GettingRoomToken, RoomState.Preview];

const joinVideoCallEpic: Epic = (actions, { getState }, { appointmentsService, NavigationService, RouteNames, User }) =>
  actions.pipe(
    // After a request to join, ignores further ones for a short time. This time ends when another call opens, so that the first
    // request for that call is always sent.
    ofType(setAppointmentID),
    switchMap(() => actions.pipe(ofType(joinVideoCall), throttleTime(PAUSE))),
    mergeMap(({ payload: { appointmentID } }) => {
      const state = getState();
      const { roomState } = getVideoCall(state);
      const { eventCategory = EVENT_CATEGORY.APPOINTMENT } = getApptById(state, appointmentID) ?? {};
      /** Runs `answer` only if the user is still waiting for this call when the response arrives. */
      const whileWaiting = (answer: () => Action[]) => {
        const call = getVideoCall(getState());
        return call.appointmentID === appointmentID && waiting.includes(call.roomState) ? answer() : [];
      };
      const close = () =>
        NavigationService.selectors.currentScreenName() === RouteNames.VideoCall
          ? [navigateBack(), cleanUpVideoRoom()]
          : // Another screen is in front and stays open.
            [setVideoRoomState(RoomState.Error)];
      return appointmentsService.getVideoCallToken$(appointmentID, User.isTrainer(state)).pipe(
        mergeMap(({ token, room }) =>
          whileWaiting(() => [setVideoRoomInfo(token, room), setVideoRoomState(RoomState.Preview)]),
        ),
        answerFailure((failure) =>
          whileWaiting(() => {
            // The lobby repeats its request to join. So a lost response doesn't matter, and the lobby stays open.
            if (roomState === RoomState.Preview && !getErrorResponseData(failure)?.code) return [];
            return [...close(), buildRespErrorMessage(failure, eventCategory)];
          }),
        ),
        startWith<Action>(
          setVideoRoomState(roomState === RoomState.Preview ? RoomState.Preview : RoomState.GettingRoomToken),
        ),
      );
    }),
  );

const ratingVideoCallEpic: Epic = (actions, _store, { QlUsage }) =>
  actions.pipe(
    ofType(ratingVideoCall),
    map(({ payload: { twilioRoom, rating, appointmentID, feedback } }) =>
      qlUsageThrowEvent(QlUsage.EVENT_ACTION.VIDEO_CALL_RATE, { ...twilioRoom, rating, appointmentID, feedback }),
    ),
  );

export const videoCallEpics = combineEpics(openVideoCallEpic, joinVideoCallEpic, ratingVideoCallEpic);

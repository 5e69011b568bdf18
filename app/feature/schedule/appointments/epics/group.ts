import { filter, map, mergeMap, type Observable, takeUntil } from 'rxjs';
import { showPromt } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  handleAppointmentErrorCase,
  moveAppointment,
  setAppointmentScreenEditMode,
  showGroupRefundDialog,
  updateDryRunGroupAppointment,
  updateGroupAppointment,
} from '@/feature/schedule/appointments/actions';
import { plural } from '@/feature/schedule/appointments/bookingErrors';
import { buildRespErrorMessage } from '@/feature/schedule/appointments/epics/answers';
import {
  refreshOffering,
  refuseVideoCall,
  showSaved$,
  whileAsking,
} from '@/feature/schedule/appointments/epics/saving';
import { type AddUserError, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { takeBackMove } from '@/feature/schedule/calendar/serverChange';
import type { MoveItem } from '@/feature/schedule/calendar/types';

const { appt: texts, appointmentTexts, dialogs } = strings;

const hasTimeConflict = ({ errorCode }: AddUserError) => errorCode === RefusalCode.clientOverlap;

/** Nothing is changed on the server, so a row that was dragged goes back to its day. */
const putBack = (move?: MoveItem) => (move ? takeBackMove(move) : []);
const takeBack = (move?: MoveItem) => [...putBack(move), refreshCalendar()];
const fail = (move?: MoveItem) =>
  answerFailure((failure): Action[][] => [
    [...takeBack(move), buildRespErrorMessage(failure, move ? texts.errorMove : texts.errorUnableToSave)],
  ]);

/** Asks the server whom the change would keep out, and the trainer whether they are to go. */
export const updateDryRunGroupAppointmentEpic: Epic = (actions, { getState, dispatch }, services) =>
  actions.pipe(
    ofType(updateDryRunGroupAppointment),
    exhaustRepeats(({ payload: { data, shouldOpenRefundDialog, move } }): Observable<Action> | Action[] => {
      const refusal = refuseVideoCall(getState(), data.actionInfo, services);
      if (refusal) return [setAppointmentScreenEditMode(data.id, false), ...putBack(move), ...refusal];
      const goOn = (isAsked: boolean) =>
        isAsked ? showGroupRefundDialog({ data, actionType: 'update', move }) : updateGroupAppointment(data, move);
      return whileAsking(
        services.appointmentsService.tryUpdate$(data).pipe(
          map((addUserErrors): Action[] => {
            const count = addUserErrors.filter(hasTimeConflict).length;
            if (!count) return [goOn(shouldOpenRefundDialog)];
            const { title, titlePlural, description, descriptionPlural } = appointmentTexts.timeConflictDialog;
            return [
              showPromt(plural(count, title, titlePlural), count === 1 ? description : descriptionPlural, [
                {
                  text: dialogs.cancel,
                  style: 'cancel',
                  onPress: () => {
                    for (const action of takeBack(move)) dispatch(action);
                  },
                },
                {
                  text: dialogs.confirm,
                  style: 'destructive',
                  onPress: () => dispatch(goOn(data.isPaidSession === true)),
                },
              ]),
            ];
          }),
          fail(move),
          // Of an appointment's moves the newest counts.
          takeUntil(
            actions.pipe(
              ofType(moveAppointment),
              filter(({ payload: { id } }) => move !== undefined && Number(id) === data.id),
            ),
          ),
        ),
      );
    }),
  );

const showGroupRefundDialogEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(showGroupRefundDialog),
    map(({ payload: { data, move } }) => {
      const goOn = (restoreSessionCredits: boolean) => () =>
        dispatch(updateGroupAppointment({ ...data, restoreSessionCredits }, move));
      return showPromt(texts.refundTitle.class, texts.refundDescription.class, [
        { text: texts.refund, style: 'cancel', onPress: goOn(true) },
        { text: texts.doNotRefund, onPress: goOn(false) },
      ]);
    }),
  );

export const updateGroupAppointmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(updateGroupAppointment),
    mergeMap(({ payload: { data, move } }): Observable<Action> | Action[] => {
      const state = getState();
      const { id, appointmentTypeID, attendents = [] } = data;
      const refusal = refuseVideoCall(state, data.actionInfo, services);
      if (refusal) return [...putBack(move), ...refusal];
      return whileAsking(
        services.appointmentsService.updateAppointment$(data).pipe(
          mergeMap((addUserErrors) => {
            if (move?.showInfoBlock) services.InfoBlock.showMovedBlock();
            // Those whose time clashes have been asked about.
            const errors = addUserErrors.filter((error) => !hasTimeConflict(error));
            const initData = { appointmentTypeID: Number(appointmentTypeID), appointmentID: id };
            return showSaved$(id, services).pipe(
              map((shown) => [
                ...shown,
                ...(errors.length
                  ? [handleAppointmentErrorCase(errors, attendents.length - addUserErrors.length, null, initData)]
                  : []),
                ...refreshOffering(state, EVENT_CATEGORY.CLASS, services),
              ]),
            );
          }),
          fail(move),
        ),
      );
    }),
  );

export const groupAppointmentEpics = combineEpics(
  updateDryRunGroupAppointmentEpic,
  showGroupRefundDialogEpic,
  updateGroupAppointmentEpic,
);

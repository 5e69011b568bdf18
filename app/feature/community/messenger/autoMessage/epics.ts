/*
 * Sends the requested message through the service, then confirms it on the screen and emits a
 * usage event. An error skips both steps and goes to the server error handler. It is caught inside
 * the inner stream, so one failed request doesn't end the epic.
 */
import { catchError, map, tap } from 'rxjs';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { type InstructionType, sendAutoMessage } from '@/feature/community/messenger/autoMessage/actions';

/**
 * The `Record` type makes a new `InstructionType` without an event a compile error.
 */
const events: Record<InstructionType, string> = {
  mfpInstruction: EVENT_ACTION.MFP_ASK_TO_CONNECT,
  fitbitInstruction: EVENT_ACTION.FITBIT_ASK_TO_CONNECT,
  withingsInstruction: EVENT_ACTION.WITHINGS_ASK_TO_CONNECT,
  healthKitInstruction: EVENT_ACTION.APPLE_WATCH_ASK_TO_CONNECT,
};

export const autoMessageEpic: Epic = (actions, _store, { autoMessageService, InfoBlock }) =>
  actions.pipe(
    ofType(sendAutoMessage),
    checkConnectionBefore(({ payload: { userID, type } }) =>
      autoMessageService.send$(userID, type).pipe(
        tap(() => InfoBlock.showSentBlock()),
        map(() => qlUsageThrowEvent(events[type], { type })),
        catchError(handleServerError(strings.dialogs.errorTryAgain)),
      ),
    ),
  );

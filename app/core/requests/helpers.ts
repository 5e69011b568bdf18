import { catchError, concat, EMPTY, EmptyError, from, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import { ChangedMeanwhile, isMaybeApplied, leftFormOf, NotThere, Superseded } from '@/core/server/failures';
import type { RequestFailure } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { network } from '@/platform/network/network';

export { EMPTY };
export const NO_OP = { type: 'NO_OP' };

export const SUCCESS_CODE = 200;
export const BAD_REQUEST_CODE = 406;
export const FORBIDDEN_CODE = 403;
export const NOT_FOUND_CODE = 404;

export const isConnected = () => of(network.isConnected());

/** Runs `run` if there is a connection, and shows a message otherwise. */
export const checkConnectionBefore =
  <Value, Answer>(run: (value: Value) => ObservableInput<Answer>, message?: string, title = '') =>
  (values: Observable<Value>): Observable<Answer | ReturnType<typeof showInfo>> =>
    values.pipe(
      mergeMap(
        (value): ObservableInput<Answer | ReturnType<typeof showInfo>> =>
          network.isConnected() ? run(value) : of(showInfo(title, message ?? strings.dialogs.errorNoConnection)),
      ),
    );

/** Sends the request if there is a connection, and shows a message otherwise: `saved$.pipe(ifConnected)`. */
export const ifConnected = <Answer>(sent$: Observable<Answer>) =>
  of(sent$).pipe(checkConnectionBefore((ready$) => ready$));

/** The server's response to a failed request, or `undefined` if there was none. */
export const getErrorResponseData = (failure: unknown) => (failure as RequestFailure | undefined)?.response?.data;

/** The code of a failed request for `configFetchStatus`: the server's code or the HTTP status. `undefined` if there was no response. */
export const getErrorCode = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  return response && (response.data?.code ?? response.status);
};

/**
 * Returns the server's message, or `otherwise` if the response has none. If there was no response, returns a message about the
 * missing connection.
 */
export const getReason = (failure: unknown, otherwise?: string) =>
  getErrorCode(failure) === undefined
    ? strings.dialogs.errorNoConnection
    : getErrorResponseData(failure)?.message || otherwise;

/** True if the requested item doesn't exist or has been deleted. */
export const isNotThere = (failure: unknown) =>
  (failure as RequestFailure | undefined)?.response?.status === NOT_FOUND_CODE;

/**
 * True if a sign-out has cancelled the request. Such a request ends without a value, and `firstValueFrom` then throws
 * an `EmptyError`.
 */
const hasSignedOut = (failure: unknown) => failure instanceof EmptyError;

/**
 * Logs a failure. Of a failed request, only logs the path and the status: the other fields contain the token, and the server's
 * message can contain names. Any other failure is an error in the app's code.
 */
export function traceFailure(failure: unknown) {
  if (hasSignedOut(failure)) return;
  const { isAxiosError, config, response, code } = (failure ?? {}) as Partial<RequestFailure>;
  if (!isAxiosError && !response) return crashLogger.recordError(failure);
  const path = config?.url?.split(/[?#]/)[0];
  crashLogger.log(`Request failed: ${path}, ${response ? `${response.status} ${response.data?.code ?? ''}` : code}`);
}

/**
 * The message for a change that got no response. The server may still apply the change, so the screen is reloaded afterwards.
 */
export const showUnconfirmed = (onPress?: () => void) =>
  showInfo(strings.dialogs.notConfirmed, strings.dialogs.mayBeDone, onPress, reloadOpenScreens());

/**
 * If others have changed or deleted the record, returns the message that says so. `undefined` if the failure has
 * another reason.
 */
const getConflictMessage = (failure: unknown) => {
  if (failure instanceof NotThere) return strings.dialogs.deletedMeanwhile;
  return failure instanceof ChangedMeanwhile ? (failure.description ?? strings.dialogs.changedMeanwhile) : undefined;
};

/**
 * Puts `subject` above the text of a question, so that the user knows what it is about: they may have left the screen
 * that caused the question.
 */
export const addSubjectToQuestion = (
  subject: string,
  { payload: { title, message, buttons } }: ReturnType<typeof showPromt>,
) => showPromt(title, [subject, message].filter(Boolean).join('\n'), buttons);

/** Adds a line to a message that says what the message is about. */
export const addSubject = (subject: string, { payload }: ReturnType<typeof showInfo>) =>
  showInfo(payload.title, [subject, payload.message].filter(Boolean).join('\n'), payload.onPress, payload.next);

/**
 * Adds the form's name to a message, because the user has left the form. The name replaces the message's title, unless
 * that title says more than "Error".
 */
const aboutForm = (form: string, dialog: ReturnType<typeof showInfo>) => {
  const { title, message, onPress, next } = dialog.payload;
  const isHeading = message && title && title !== strings.dialogs.error;
  return isHeading ? addSubject(form, dialog) : showInfo(form, message || title, onPress, next);
};

/**
 * Replaces error messages that say that a change has failed if that may be wrong: the server may have applied the
 * change, or others have changed the record. Then also reloads the open screens. Keeps all other actions, and the
 * `onPress` of each message.
 */
const asFarAsKnown = <Next>(failure: unknown, given: Next[]): Next[] => {
  const conflict = getConflictMessage(failure);
  const form = leftFormOf(failure);
  const isQuestion = (action: unknown): action is ReturnType<typeof showPromt> => showPromt.match(action as Action);
  const answer = form
    ? given.map((action) => (isQuestion(action) ? (addSubjectToQuestion(form, action) as Next) : action))
    : given;
  const isMessage = (action: unknown): action is ReturnType<typeof showInfo> => showInfo.match(action as Action);
  const isOther = conflict !== undefined || isMaybeApplied(failure);
  if (!(isOther || form) || !answer.some(isMessage)) return answer;
  const explain = (dialog: ReturnType<typeof showInfo>) => {
    const { onPress } = dialog.payload;
    const known = conflict ? showInfo('', conflict, onPress) : isOther ? showUnconfirmed(onPress) : dialog;
    return form ? aboutForm(form, known) : known;
  };
  return [
    ...answer.map((action) => (isMessage(action) ? explain(action) : action)),
    ...(isOther ? [reloadOpenScreens()] : []),
  ] as Next[];
};

/**
 * Handles a failed stream: logs the failure and emits the actions that `answer` returns for it. Emits nothing if a newer change
 * has replaced this one, since that change reports its own result.
 */
export const answerFailure =
  <Next>(answer: (failure: unknown) => Next[]) =>
  <Value>(values: Observable<Value>): Observable<Value | Next> =>
    values.pipe(
      catchError((failure) => {
        if (failure instanceof Superseded) return EMPTY;
        traceFailure(failure);
        return from(asFarAsKnown(failure, answer(failure)));
      }),
    );

/** Handles a failed stream: logs the failure and emits the given actions, if any. */
export const catchFailure = <Next = never>(...next: Next[]) => answerFailure(() => next);

/** For `catchError`. Shows the server's message or, without one, the given message, and then emits the actions. */
export const handleServerError =
  (message: string, actions: Action[] = []) =>
  (failure: unknown): Observable<Action> => {
    if (failure instanceof Superseded) return EMPTY;
    if (hasSignedOut(failure)) return from(actions);
    traceFailure(failure);
    const dialog = showInfo(strings.dialogs.error, getErrorResponseData(failure)?.message || message);
    return from(asFarAsKnown(failure, [dialog, ...actions]));
  };

/**
 * Emits `first` before the values of the stream and `last` after them. Put it after `catchError` in the pipe: if the
 * stream fails, `last` isn't emitted.
 */
export const startWithEndWith =
  <Value>(first?: Action, last?: Action) =>
  (values: Observable<Value>): Observable<Value | Action> =>
    concat(first ? of(first) : EMPTY, values, last ? of(last) : EMPTY);

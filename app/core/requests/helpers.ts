import { catchError, concat, EMPTY, EmptyError, from, mergeMap, type Observable, type ObservableInput, of } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { loadAnew, showInfo, showPromt } from '@/core/requests/actions';
import { ChangedMeanwhile, leftFormOf, mayBeDone, NotThere, ToldElsewhere } from '@/core/server/failures';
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

/** Goes on with `run` while there is a connection, and tells the user when there is none. */
export const checkConnectionBefore =
  <Value, Answer>(run: (value: Value) => ObservableInput<Answer>, message?: string, title = '') =>
  (values: Observable<Value>): Observable<Answer | ReturnType<typeof showInfo>> =>
    values.pipe(
      mergeMap(
        (value): ObservableInput<Answer | ReturnType<typeof showInfo>> =>
          network.isConnected() ? run(value) : of(showInfo(title, message ?? strings.dialogs.errorNoConnection)),
      ),
    );

/** The same for what is ready to be sent, in the name of the user and the form of the press: `saved$.pipe(ifConnected)`. */
export const ifConnected = <Answer>(sent$: Observable<Answer>) =>
  of(sent$).pipe(checkConnectionBefore((ready$) => ready$));

/** The server's own words on a failed request, or nothing when it didn't answer. */
export const getErrorResponseData = (failure: unknown) => (failure as RequestFailure | undefined)?.response?.data;

/** What the request was about isn't there, or not any more. */
export const isNotThere = (failure: unknown) =>
  (failure as RequestFailure | undefined)?.response?.status === NOT_FOUND_CODE;

/** A request whose user signed out before the answer came: a promise can't end without a value, as a stream does. */
const hasSignedOut = (failure: unknown) => failure instanceof EmptyError;

/**
 * Leaves a trace of what failed. Of a request only where it went and how it ended: the rest of its record holds the token,
 * and the server's text may name people. Anything else is an error of our own.
 */
export function traceFailure(failure: unknown) {
  if (hasSignedOut(failure)) return;
  const { isAxiosError, config, response, code } = (failure ?? {}) as Partial<RequestFailure>;
  if (!isAxiosError && !response) return crashLogger.recordError(failure);
  const path = config?.url?.split(/[?#]/)[0];
  crashLogger.log(`Request failed: ${path}, ${response ? `${response.status} ${response.data?.code ?? ''}` : code}`);
}

/** What a user reads of a change that got no answer. A slow server may do it meanwhile, so the screen loads anew afterwards. */
export const tellUnconfirmed = (onPress?: () => void) =>
  showInfo(strings.dialogs.notConfirmed, strings.dialogs.mayBeDone, onPress, loadAnew());

/** Says what others have done to a record meanwhile. */
const newsOf = (failure: unknown) => {
  if (failure instanceof NotThere) return strings.dialogs.deletedMeanwhile;
  return failure instanceof ChangedMeanwhile ? (failure.news ?? strings.dialogs.changedMeanwhile) : undefined;
};

/** A question that comes late says what it is about. */
export const askAbout = (subject: string, { payload: { title, message, buttons } }: ReturnType<typeof showPromt>) =>
  showPromt(title, [subject, message].filter(Boolean).join('\n'), buttons);

/** So does what is told late. */
export const tellAbout = (subject: string, { payload }: ReturnType<typeof showInfo>) =>
  showInfo(payload.title, [subject, payload.message].filter(Boolean).join('\n'), payload.onPress, payload.next);

/** Whoever has left a form reads which one it was. A heading that tells more than that something failed stays above it. */
const aboutForm = (form: string, told: ReturnType<typeof showInfo>) => {
  const { title, message, onPress, next } = told.payload;
  const isHeading = message && title && title !== strings.dialogs.error;
  return isHeading ? tellAbout(form, told) : showInfo(form, message || title, onPress, next);
};

/**
 * Where a change got no answer, or others were faster, nobody reads that it failed: what tells so says what is known, and the
 * screen loads anew. What follows from the reading stays, such as the form with what was typed.
 */
const asFarAsKnown = <Next>(failure: unknown, given: Next[]): Next[] => {
  const news = newsOf(failure);
  const form = leftFormOf(failure);
  const isAsking = (action: unknown): action is ReturnType<typeof showPromt> => showPromt.match(action as Action);
  const answer = form ? given.map((action) => (isAsking(action) ? (askAbout(form, action) as Next) : action)) : given;
  const isTelling = (action: unknown): action is ReturnType<typeof showInfo> => showInfo.match(action as Action);
  const isOther = news !== undefined || mayBeDone(failure);
  if (!(isOther || form) || !answer.some(isTelling)) return answer;
  const tell = (told: ReturnType<typeof showInfo>) => {
    const { onPress } = told.payload;
    const known = news ? showInfo('', news, onPress) : isOther ? tellUnconfirmed(onPress) : told;
    return form ? aboutForm(form, known) : known;
  };
  return [
    ...answer.map((action) => (isTelling(action) ? tell(action) : action)),
    ...(isOther ? [loadAnew()] : []),
  ] as Next[];
};

/** Ends a stream that fails with what the failure calls for, and leaves a trace of it. Another wish may tell in its place. */
export const answerFailure =
  <Next>(answer: (failure: unknown) => Next[]) =>
  <Value>(values: Observable<Value>): Observable<Value | Next> =>
    values.pipe(
      catchError((failure) => {
        if (failure instanceof ToldElsewhere) return EMPTY;
        traceFailure(failure);
        return from(asFarAsKnown(failure, answer(failure)));
      }),
    );

/** The same where every failure calls for the same actions, or for none. */
export const catchFailure = <Next = never>(...next: Next[]) => answerFailure(() => next);

/** For `catchError`: shows the server's text, or the given one when it has none, and goes on with the actions. */
export const handleServerError =
  (message: string, actions: Action[] = []) =>
  (failure: unknown): Observable<Action> => {
    if (failure instanceof ToldElsewhere) return EMPTY;
    if (hasSignedOut(failure)) return from(actions);
    traceFailure(failure);
    const told = showInfo(strings.dialogs.error, getErrorResponseData(failure)?.message || message);
    return from(asFarAsKnown(failure, [told, ...actions]));
  };

/**
 * Puts an action before the stream and one after its end. It belongs behind `catchError`: the last action doesn't follow
 * a failure that passes through.
 */
export const startWithEndWith =
  <Value>(first?: Action, last?: Action) =>
  (values: Observable<Value>): Observable<Value | Action> =>
    concat(first ? of(first) : EMPTY, values, last ? of(last) : EMPTY);

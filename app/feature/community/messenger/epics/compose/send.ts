import { concat, defer, EMPTY, from, ignoreElements, map, mergeMap, type Observable, of, tap, toArray } from 'rxjs';
import { navigateBack, replaceTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  addSelectedClient,
  changeComposeText,
  clearMessageComposeState,
  composeReached,
  composeSending,
  getThreadByRecipients,
  postAppointmentMessageCompose,
  postProductMessageCompose,
  postTextMessageCompose,
  sendMassMessage,
  sendMessengerMessage,
  updateSendType,
} from '@/feature/community/messenger/actions/compose';
import {
  postMessengerAppointment,
  postMessengerProduct,
  postTextMessage,
} from '@/feature/community/messenger/actions/sending';
import { saveDraft } from '@/feature/community/messenger/actions/threadStore';
import {
  fetchThreadList,
  switchMessengerThread,
  updateThreadList,
} from '@/feature/community/messenger/actions/threads';
import { openCompose } from '@/feature/community/messenger/epics/compose/open';
import { getRecipients, isMassMessage } from '@/feature/community/messenger/epics/compose/recipients';
import { offerToRetry, tellNotSent } from '@/feature/community/messenger/epics/sending/notSent';
import { FIRST_NAME, withFirstNames } from '@/feature/community/messenger/firstName';
import {
  getComposeText,
  getSelectedClients,
  getSendType,
  isTextFailed,
  isWriting,
} from '@/feature/community/messenger/selectors/compose';
import { getDraft } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { threadKey } from '@/feature/community/messenger/threadKey';
import { type ComposeRequest, NEW_MESSAGE, type SelectedClient, ThreadType } from '@/feature/community/messenger/types';

/** Ends the composing: the thread takes the place of the screen on which it was done. */
export const goOnInThread = (threadId: number) => [
  replaceTo(RouteNames.MessengerThreadV4, { threadId }, threadKey(threadId)),
  clearMessageComposeState(),
];

const isOffer = ({ productInfo, appointmentInfo, externalAppointmentInfo }: ComposeRequest) =>
  Boolean(productInfo || appointmentInfo || externalAppointmentInfo);
/** An offer goes out while something else is being written, which is neither sent nor failed with it. */
const isBesideText = (request: ComposeRequest, state: RootState) => isOffer(request) && isWriting(state);

/** A file or an offer was sent. What was being written beside it goes on as the thread's draft. */
const keepText = (threadId: number, state: RootState) => {
  if (!isWriting(state)) return [];
  const draft = getDraft(threadId)(state);
  const written = withFirstNames(getComposeText(state), getSelectedClients(state));
  return [saveDraft(threadId, { ...draft, text: [draft.text, written].filter(Boolean).join('\n') })];
};
export const goOnWriting = (threadId: number, state: RootState, isThere = true): Action[] => [
  ...keepText(threadId, state),
  ...(isThere ? goOnInThread(threadId) : [clearMessageComposeState()]),
];

// Which way a message goes: into a thread that is there, to each client alone, or to all of them together

const send = (
  state: RootState,
  text: string,
  offer: Pick<ComposeRequest, 'productInfo' | 'appointmentInfo' | 'externalAppointmentInfo'> = {},
): Action => {
  const request: ComposeRequest = {
    userID: getCurrentUserId(state),
    recipients: getRecipients(state),
    subject: '',
    body: text,
    threadType: ThreadType.MainThread,
    conversationType: getSendType(state),
    type: 'text',
    ...offer,
  };
  if (isMassMessage(state)) return sendMassMessage(request);
  return sendMessengerMessage({ ...request, body: withFirstNames(text, getSelectedClients(state)) });
};

const postTextEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postTextMessageCompose),
    mergeMap(({ payload: { threadId, text } }) => {
      const state = getState();
      // What may have arrived is looked for, also in a thread that was found since.
      if (!threadId || isTextFailed(state)) return [send(state, text)];
      return [postTextMessage(threadId, withFirstNames(text, getSelectedClients(state))), ...goOnInThread(threadId)];
    }),
  );

// An offer was written to on a screen of its own, which closes first.

const postProductEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postProductMessageCompose),
    mergeMap(({ payload: { threadId, text, productInfo } }) => {
      if (threadId) return [postMessengerProduct(threadId, productInfo, text), ...goOnWriting(threadId, getState())];
      const { planID, couponID } = productInfo;
      return [navigateBack(), send(getState(), text, { productInfo: { planID, couponID } })];
    }),
  );

const postAppointmentEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postAppointmentMessageCompose),
    mergeMap(({ payload: { threadId, text, appointmentInfo, externalAppointmentInfo } }) => {
      if (threadId) {
        const post = postMessengerAppointment(threadId, text, appointmentInfo, externalAppointmentInfo);
        return [post, ...goOnWriting(threadId, getState())];
      }
      const offer = appointmentInfo
        ? { appointmentInfo: { appointmentTypeID: appointmentInfo.appointmentTypeID } }
        : { externalAppointmentInfo };
      return [navigateBack(), send(getState(), text, offer)];
    }),
  );

// Sending

/**
 * Frames a request with what the compose screen shows of it. `finish` comes only if that message is still the one being
 * composed: whoever has closed the screen may be writing to others by now. `tellFailure` comes in any case.
 */
export const whileComposing =
  <Answer>(
    { getState }: StoreHandle,
    { persistor }: Services,
    finish: (answer: Answer) => Action[],
    tellFailure?: () => void,
    isTextUnsent = false,
  ) =>
  (request: Observable<Answer>) => {
    const clients = getSelectedClients(getState());
    const ifSame = (actions: () => Action[]) => (getSelectedClients(getState()) === clients ? actions() : []);
    return concat<Action[]>(
      of(composeSending('inProgress', isTextUnsent)),
      request.pipe(
        mergeMap((answer) => ifSame(() => finish(answer))),
        answerFailure(() => {
          tellFailure?.();
          return ifSame(() => [composeSending(isTextUnsent ? undefined : 'failed')]);
        }),
      ),
      // Should the app end now, nobody is to send once more what has arrived.
      defer(() => persistor.flush()).pipe(ignoreElements()),
    );
  };

/**
 * Tells whom a message has missed if the screen on which it was written is no longer there to say so, or would say it of
 * another text. That screen can be opened again with the message, under its own key: what has arrived all the same isn't sent
 * twice from there.
 */
const missedTeller = (
  { getState, dispatch }: StoreHandle,
  { NavigationService: { selectors } }: Services,
  request: ComposeRequest,
) => {
  const state = getState();
  const clients = getSelectedClients(state);
  const text = getComposeText(state);
  const sendType = getSendType(state);
  const screen = selectors.currentScreenKey();
  const reopen = (missed: SelectedClient[]) =>
    leaveForms$(({ entries }) => entries === NEW_MESSAGE).subscribe(() => {
      for (const action of [
        clearMessageComposeState(),
        ...missed.map(addSelectedClient),
        updateSendType(sendType),
        changeComposeText(text),
        composeSending('failed'),
        openCompose(screen),
        getThreadByRecipients(),
      ])
        dispatch(action);
    });
  return (missed = clients) => {
    const isOpen = selectors.isScreenInRoutes(RouteNames.NewMessageCompose)();
    const isSaidThere = isOpen && getSelectedClients(getState()) === clients && !isBesideText(request, state);
    if (!missed.length || isSaidThere) return;
    // An offer is chosen anew.
    dispatch(text && !isOffer(request) ? offerToRetry(missed, () => reopen(missed)) : tellNotSent(missed));
  };
};

/** Each reads their own name, so each needs a request. Gives those whom it has missed. */
const sendToEach$ = (
  { messengerService, persistor, RequestService }: Services,
  { getState, dispatch }: StoreHandle,
  request: ComposeRequest,
) => {
  const clients = getSelectedClients(getState());
  const noteReached = ({ id }: SelectedClient) => {
    if (getSelectedClients(getState()) !== clients) return;
    dispatch(composeReached(id));
    persistor.flush();
  };
  return from(clients).pipe(
    mergeMap((client) => {
      // Whoever signs in next doesn't write to the rest of them.
      if (!RequestService.buildHeaders().Authorization) return EMPTY;
      const body = withFirstNames(request.body, [client]);
      return messengerService.sendMessage({ ...request, body, recipients: [client.id] }).pipe(
        tap(() => noteReached(client)),
        ignoreElements(),
        answerFailure(() => [client]),
      );
    }, AT_ONCE),
    toArray(),
  );
};
const AT_ONCE = 4;

const sendMassEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendMassMessage),
    mergeMap(({ payload: { requestBody } }) => {
      const request$ = requestBody.body.includes(FIRST_NAME)
        ? sendToEach$(services, store, requestBody)
        : services.messengerService.sendMassMessage(requestBody).pipe(map(() => []));
      const tellMissed = missedTeller(store, services, requestBody);
      const isTextUnsent = isBesideText(requestBody, store.getState());
      return request$.pipe(
        tap((missed) => {
          tellMissed(missed);
          // Whoever has gone back to the list by now finds it there, too.
          store.dispatch(updateThreadList());
        }),
        whileComposing(
          store,
          services,
          (missed) => {
            if (isTextUnsent) {
              if (!missed.length) services.InfoBlock.showSentBlock();
              return [composeSending()];
            }
            if (missed.length) return [composeSending('failed'), getThreadByRecipients()];
            return [...(isInFront(services) ? [navigateBack()] : []), clearMessageComposeState()];
          },
          tellMissed,
          isTextUnsent,
        ),
      );
    }),
  );

export const isInFront = ({ NavigationService: { selectors } }: Services) =>
  selectors.currentScreenName() === RouteNames.NewMessageCompose;

/** Whoever has gone on to something else stays there. */
const showResult = (services: Services, [threadId, ...others]: number[]) => {
  if (!isInFront(services)) return [];
  return [threadId && !others.length ? switchMessengerThread(threadId) : navigateBack()];
};

const sendEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendMessengerMessage),
    mergeMap(({ payload: { requestBody } }) => {
      const tellMissed = missedTeller(store, services, requestBody);
      return services.messengerService.sendMessage(requestBody).pipe(
        tap(() => store.dispatch(fetchThreadList())),
        whileComposing(
          store,
          services,
          (threadIDs) => [
            ...(isOffer(requestBody) ? keepText(threadIDs[0], store.getState()) : []),
            ...showResult(services, threadIDs),
            clearMessageComposeState(),
          ],
          tellMissed,
          isBesideText(requestBody, store.getState()),
        ),
      );
    }),
  );

export const composeSendEpics = combineEpics(
  postTextEpic,
  postProductEpic,
  postAppointmentEpic,
  sendMassEpic,
  sendEpic,
);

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
import { offerToRetry, showNotSent } from '@/feature/community/messenger/epics/sending/notSent';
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

/** Replaces the screen for a new message with the thread, and clears the state of the new message. */
export const goOnInThread = (threadId: number) => [
  replaceTo(RouteNames.MessengerThreadV4, { threadId }, threadKey(threadId)),
  clearMessageComposeState(),
];

const isOffer = ({ productInfo, appointmentInfo, externalAppointmentInfo }: ComposeRequest) =>
  Boolean(productInfo || appointmentInfo || externalAppointmentInfo);
/**
 * True if an offer, such as a product, is sent while the user is writing a text. The offer doesn't contain this text, so the
 * status of the text must not change.
 */
const isBesideText = (request: ComposeRequest, state: RootState) => isOffer(request) && isWriting(state);

/** After a file or an offer, such as a product, was sent, the unsent text becomes the draft of the thread. */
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

// Functions and epics that choose how a message is sent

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
      // If sending has failed before, the message may have arrived anyway. So use `send`, which first searches for it. This is
      // also necessary if a thread with these clients was found in the meantime.
      if (!threadId || isTextFailed(state)) return [send(state, text)];
      return [postTextMessage(threadId, withFirstNames(text, getSelectedClients(state))), ...goOnInThread(threadId)];
    }),
  );

// Epics for offers, such as a product. The text of an offer is written on a separate screen, which closes first.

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

// Functions and epics that send the message

/**
 * Shows the progress of a request on the screen for new messages. `finish` is only called if the recipients are still the same:
 * after closing the screen, the user may already write to others. `onFailure` is always called after a failure.
 */
export const whileComposing =
  <Answer>(
    { getState }: StoreHandle,
    { persistor }: Services,
    finish: (answer: Answer) => Action[],
    onFailure?: () => void,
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
          onFailure?.();
          return ifSame(() => [composeSending(isTextUnsent ? undefined : 'failed')]);
        }),
      ),
      // Stores the result on the device at once. Otherwise it would be lost if the app was killed now, and the user could send
      // the message again.
      defer(() => persistor.flush()).pipe(ignoreElements()),
    );
  };

/**
 * Returns a function that tells the user which clients didn't get the message. It does nothing if the screen of the new message
 * is still open and shows this itself. To try again, the user can reopen that screen with the same text. It also gets the same
 * key, so that a message that has arrived isn't sent twice.
 */
const createMissedReport = (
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
    // A failed offer, such as a product, is only reported. The app can't restore it to try again, so the user has to select it
    // again.
    dispatch(text && !isOffer(request) ? offerToRetry(missed, () => reopen(missed)) : showNotSent(missed));
  };
};

/**
 * Sends a separate request to each client, because the text contains their first name. Emits the clients who didn't get the
 * message.
 */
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
      // After a sign-out, the remaining messages must not be sent in the name of the next user.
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
      const reportMissed = createMissedReport(store, services, requestBody);
      const isTextUnsent = isBesideText(requestBody, store.getState());
      return request$.pipe(
        tap((missed) => {
          reportMissed(missed);
          // The user may already be back in the list of threads, so reload it.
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
          reportMissed,
          isTextUnsent,
        ),
      );
    }),
  );

export const isInFront = ({ NavigationService: { selectors } }: Services) =>
  selectors.currentScreenName() === RouteNames.NewMessageCompose;

/**
 * Shows the thread of the sent message, or closes the screen if there are several threads. Does nothing if another screen is in
 * front.
 */
const showResult = (services: Services, [threadId, ...others]: number[]) => {
  if (!isInFront(services)) return [];
  return [threadId && !others.length ? switchMessengerThread(threadId) : navigateBack()];
};

const sendEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendMessengerMessage),
    mergeMap(({ payload: { requestBody } }) => {
      const reportMissed = createMissedReport(store, services, requestBody);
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
          reportMissed,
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

import {
  concat,
  filter,
  forkJoin,
  ignoreElements,
  map,
  mergeMap,
  type Observable,
  of,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { openTab, resetTo } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { userProfilesUpdate, userSettingsDocument } from '@/common/user/actions';
import { requestUserSettings } from '@/common/user/requests/serverRequests';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, getErrorResponseData, isConnected, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  type closeSession,
  openSession,
  resetSession,
  resumeSession,
  saveSessionUser,
  sessionResetToRoute,
  showActivityIndicator,
} from '@/feature/people/clients/actions/session';
import { closeClientSession, hideSwitchView, openClientSession } from '@/feature/people/clients/switchEvents';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openProfile } from '@/feature/people/profile/actions';

const { POP_UP, SWITCH_INTO } = OPEN_MODE;
const { errorSwitchClient } = strings.session;

/** Milliseconds for which the cover stays, so that the new screens can render under it. */
const COVERED_FOR = 500;

/** Loads the data without which the client's screens can't render. */
const loadClient = (id: number, { getState }: StoreHandle, { userService, Units, DateHelper }: Services) =>
  forkJoin([
    userService.getProfiles$([id], Units.units(getState()).unitBodystats),
    requestUserSettings(userService, id),
  ]).pipe(
    map(([{ usrProfile }, { stats }]): Action[] => {
      const profile = usrProfile?.find((one) => one.id === id);
      if (!profile) throw new Error('The answer lacks the client');
      return [
        userProfilesUpdate({ [id]: { ...profile, timestamp: DateHelper.getTimeStamp() } }),
        userSettingsDocument(id, stats),
      ];
    }),
  );

/**
 * Opens the client's account after all data is loaded. The trainer stays on the current screen until then. If they open
 * something else meanwhile, they stay there.
 */
const enter = (
  { userid: id, tab }: ReturnType<typeof openSession>['payload'],
  actions: ActionStream,
  store: StoreHandle,
  services: Services,
  isOver: Observable<unknown>,
): Observable<Action> =>
  loadClient(id, store, services).pipe(
    untilUserSwitched(actions),
    takeUntil(isOver),
    untilScreenLeft(services),
    mergeMap((client) => {
      openClientSession();
      return [
        ...client,
        saveSessionUser(id, SWITCH_INTO, id),
        sessionResetToRoute(RouteNames.SessionMain),
        ...(tab ? [openTab(tab)] : []),
      ];
    }),
    answerFailure((failure) => {
      const answer = getErrorResponseData(failure);
      const { error, errorRetrieve } = strings.dialogs;
      return [answer ? showInfo(error, answer.message || errorRetrieve) : showInfo('', errorSwitchClient)];
    }),
    startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
  );

/**
 * True if the app switches to the client's account. False if the trainer is already in this account, or only opens the profile.
 */
const isEntering = (
  { userid, type }: ReturnType<typeof openSession>['payload'],
  state: RootState,
  { User }: Services,
) => type !== POP_UP && !(User.isSwitchIntoSession(state) && state.session.userid === userid);

const openSessionEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(openSession),
    filter(() => services.User.isTrainer(store.getState())),
    // Ask about unsaved forms first, because switching to the client's account closes all screens. Don't ask without a
    // connection: the app then can't switch, and the user would have discarded the forms for nothing.
    mergeMap((asked) =>
      isEntering(asked.payload, store.getState(), services)
        ? isConnected().pipe(
            mergeMap((connected) => (connected ? leaveForms$() : of(undefined))),
            map(() => asked),
          )
        : of(asked),
    ),
    exhaustRepeats(({ payload }): Observable<Action> => {
      const { userid, type, tab } = payload;
      if (type === POP_UP) return of(openProfile(userid, 'slideVertical', POP_UP));
      if (!isEntering(payload, store.getState(), services)) {
        return of(tab ? openTab(tab, true) : openProfile(undefined, 'slideHorizontal', SWITCH_INTO));
      }
      // If the trainer opens two clients in quick succession, only the last one opens.
      const other = actions.pipe(
        ofType(openSession),
        filter(({ payload }) => payload.userid !== userid),
      );
      return isConnected().pipe(
        takeUntil(other),
        mergeMap((connected) =>
          connected ? enter(payload, actions, store, services, other) : of(showInfo('', errorSwitchClient)),
        ),
      );
    }),
  );

const closeSessionEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType<ReturnType<typeof closeSession>>('CLOSE_SESSION'),
    mergeMap(({ cachedUserId }): Observable<Action> => {
      const state = getState();
      const { userid } = state.session;
      if (!User.isSwitchIntoSession(state)) return of(resumeSession({ ...state.session, cachedUserId }));
      // If the client was deleted, end the session without a question about unsaved forms.
      const isGone = !userid || !state.userProfile[userid];
      // The trainer's own data is stored on the phone, so this works without a connection.
      return (isGone ? of(undefined) : leaveForms$()).pipe(map(() => resetSession(!cachedUserId)));
    }),
  );

const resetSessionEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType<ReturnType<typeof resetSession>>('RESET_SESSION'),
    mergeMap(({ removeSession }) => {
      const { cachedUserId } = getState().session;
      closeClientSession({ removeSession });
      return [
        saveSessionUser(undefined, undefined, removeSession ? undefined : cachedUserId),
        sessionResetToRoute(RouteNames.TrainerMain),
      ];
    }),
  );

/** Stores the new session at once, so that the app restarts in the right account after a kill. */
const resetToRouteEpic: Epic = (actions, _store, { persistor }) =>
  actions.pipe(
    ofType(sessionResetToRoute),
    tap(() => queueMicrotask(persistor.flush)),
    mergeMap(({ payload: { routeName } }) =>
      concat(of(resetTo(routeName)), timer(COVERED_FOR).pipe(tap(hideSwitchView), ignoreElements())),
    ),
  );

export const sessionEpics = combineEpics(openSessionEpic, closeSessionEpic, resetSessionEpic, resetToRouteEpic);

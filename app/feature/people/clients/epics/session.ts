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

/** How long the new screens have to draw themselves under the cover, in milliseconds. */
const COVERED_FOR = 500;

/** What the client's screens can't be drawn without. */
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

/** The trainer stays where they are until all is there. Whoever has gone on to something else by then isn't called away from it. */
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

/** A trainer who is in the client's account already has no screens to leave, nor has one who only looks at the profile. */
const isEntering = (
  { userid, type }: ReturnType<typeof openSession>['payload'],
  state: RootState,
  { User }: Services,
) => type !== POP_UP && !(User.isSwitchIntoSession(state) && state.session.userid === userid);

const openSessionEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(openSession),
    filter(() => services.User.isTrainer(store.getState())),
    // All screens close on the way into the client's account.
    mergeMap((asked) =>
      isEntering(asked.payload, store.getState(), services) ? leaveForms$().pipe(map(() => asked)) : of(asked),
    ),
    exhaustRepeats(({ payload }): Observable<Action> => {
      const { userid, type, tab } = payload;
      if (type === POP_UP) return of(openProfile(userid, 'slideVertical', POP_UP));
      if (!isEntering(payload, store.getState(), services)) {
        return of(tab ? openTab(tab, true) : openProfile(undefined, 'slideHorizontal', SWITCH_INTO));
      }
      // Of two clients who are asked for, the last one opens.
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
      // Nobody can stay in the session of a client who was deleted.
      const isGone = !userid || !state.userProfile[userid];
      // What is the trainer's own is on the phone, also where no reception is.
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

/** Killed from here on, the app comes back on this side of the switch. */
const resetToRouteEpic: Epic = (actions, _store, { persistor }) =>
  actions.pipe(
    ofType(sessionResetToRoute),
    tap(() => queueMicrotask(persistor.flush)),
    mergeMap(({ payload: { routeName } }) =>
      concat(of(resetTo(routeName)), timer(COVERED_FOR).pipe(tap(hideSwitchView), ignoreElements())),
    ),
  );

export const sessionEpics = combineEpics(openSessionEpic, closeSessionEpic, resetSessionEpic, resetToRouteEpic);

/*
 * Opens group and personal threads, and keeps the unread counts up to date. Several epics feed one
 * another through actions: finding a group leads to `openGroup`, which navigates, and marking a
 * thread read leads to `getThreadsUnread`, which counts again. `catchFailure` sits in the inner
 * pipes, so it deals with a single request and not with the outer stream of actions.
 */
import { concat, EMPTY, map, mergeMap, of, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  getThreadsUnread,
  markThreadRead,
  openGroup,
  openGroupById,
  openNewMessageCompose,
  openThreadByUserId,
} from '@/feature/messenger/actions';
import { groupUpdateUnread, userGroupGetList, userGroupSaveUnreadCount } from '@/feature/usergroups/actions';

/**
 * The third argument is a path built from the group: group 7 gives `messenger/group/7`.
 */
const openGroupEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openGroup),
    map(({ payload: { threadId, groupId } }) =>
      navigateTo(RouteNames.GroupThreadV4, { threadId, groupId }, `messenger/group/${groupId}`),
    ),
  );

/**
 * Navigation needs a thread id, which comes from the store when the group is known there and from
 * the server otherwise.
 */
const openGroupByIdEpic: Epic = (actions, { getState }, { userGroupService }) =>
  actions.pipe(
    ofType(openGroupById),
    mergeMap(({ payload: { groupId } }) => {
      // An id that is missing or zero ends here, without a request.
      if (!groupId) return EMPTY;
      const known = getState().userGroups.data.find(({ id }) => id === groupId);
      // Dispatching `openGroup` leaves the navigation to the epic above, so both ways in share one
      // route.
      if (known?.threadID) return of(openGroup(known.threadID, groupId));
      // The list is requested first so that the store can catch up, but navigation waits only for
      // the single group's answer. A group without a thread opens nothing.
      return concat(
        of(userGroupGetList()),
        userGroupService.get$(groupId).pipe(
          mergeMap(({ data }) => (data.threadID ? of(openGroup(data.threadID, groupId)) : EMPTY)),
          catchFailure(),
        ),
      );
    }),
  );

/**
 * `switchMap` drops a pending lookup when another user is asked for, so a slow earlier answer
 * cannot open the wrong thread.
 */
const openThreadByUserIdEpic: Epic = (actions, { getState }, { messengerService, RouteNames, User }) =>
  actions.pipe(
    ofType(openThreadByUserId),
    switchMap(({ payload: { recipientId } }) => {
      // One snapshot serves both the permission and the request; changes made while the request
      // runs are not seen.
      const state = getState();
      // Only members with full access write to their trainer first.
      const mayBegin = recipientId !== User.settings(state, true).trainerID || User.isFullAccessMember(state);
      return messengerService
        .getThread({ recipients: [recipientId], userID: User.id(state, true), view: 'userList' })
        .pipe(
          map(({ thread }) => {
            // Both null and a missing `thread` mean that there is none yet.
            if (thread) {
              const threadId = thread.threadID;
              return navigateTo(RouteNames.MessengerThreadV4, { threadId }, `messenger/thread/${threadId}`);
            }
            // With trainer 5, a member without full access asking for 5 gets the empty trainer
            // screen; asking for 6 opens compose.
            return mayBegin ? openNewMessageCompose() : navigateTo(RouteNames.EmptyMainTrainerThread);
          }),
          catchFailure(),
        );
    }),
  );

/** So far only the threads of groups are counted. */
const getThreadsUnreadEpic: Epic = (actions, { getState }, { messengerService, User }) =>
  actions.pipe(
    ofType(getThreadsUnread),
    switchMap(() =>
      messengerService.getUnreadCount$(User.id(getState(), true), 'userGroup').pipe(
        map((record) => userGroupSaveUnreadCount(record)),
        catchFailure(),
      ),
    ),
  );

/**
 * The follow-up actions wait for the server's answer, so the new count includes this visit. A
 * group's own count is also set to 0 in the store. `mergeMap` lets marks for several threads run
 * side by side without cancelling one another.
 */
const markThreadReadEpic: Epic = (actions, { getState }, { messengerService, User }) =>
  actions.pipe(
    ofType(markThreadRead),
    mergeMap(({ payload: { threadId, group } }) =>
      messengerService.setLastVisitedTime$(threadId, User.id(getState(), true)).pipe(
        mergeMap(() => [
          getThreadsUnread(),
          ...(group ? [groupUpdateUnread({ threadID: threadId, totalUnreadMessages: 0 })] : []),
        ]),
        catchFailure(),
      ),
    ),
  );

export const threadEpics = combineEpics(
  openGroupEpic,
  openGroupByIdEpic,
  openThreadByUserIdEpic,
  getThreadsUnreadEpic,
  markThreadReadEpic,
);

import { EMPTY, map, mergeMap, of } from 'rxjs';
import { catchFailure, ifConnected } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { addReaction, deleteReaction } from '@/feature/community/messenger/actions/messageStore';
import {
  addMessageReaction,
  deleteMessageReaction,
  reactToMessage,
} from '@/feature/community/messenger/actions/reactions';
import { addMessageReaction as reactionHeard } from '@/feature/community/messenger/actions/socket';
import { getReactionsList } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { MessageId, StoredReaction } from '@/feature/community/messenger/types';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

const getReactionById =
  (reactionId: number) =>
  ({ messengerV4 }: RootState): StoredReaction | undefined =>
    messengerV4.messages.reaction[reactionId];
/** Returns the id of the signed-in user's own reaction of this type. */
const getExistingReactionId = (messageId: MessageId, reactionType: ReactionType) => (state: RootState) =>
  getReactionsList(messageId)(state)?.find((id) => {
    const { user, reaction } = getReactionById(id)(state) ?? {};
    return user === getCurrentUserId(state) && reaction === reactionType;
  });

const reactToMessageEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(reactToMessage),
    map(({ payload: { messageId, reactionType } }) => {
      const existing = getExistingReactionId(messageId, reactionType)(getState());
      return existing === undefined
        ? addMessageReaction(messageId, reactionType)
        : deleteMessageReaction(messageId, existing);
    }),
  );

const addMessageReactionEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(addMessageReaction),
    mergeMap(({ payload: { messageId, reactionType } }) => {
      const user = getCurrentUserId(getState());
      return messengerService.messageReact(messageId, reactionType, user).pipe(
        map((id) => addReaction(messageId, { id, reaction: reactionType, user })),
        catchFailure(),
        ifConnected,
      );
    }),
  );

const deleteMessageReactionEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(deleteMessageReaction),
    mergeMap(({ payload: { messageId, reactionId } }) =>
      messengerService.deleteReaction(reactionId).pipe(
        map(() => deleteReaction(messageId, reactionId)),
        catchFailure(),
        ifConnected,
      ),
    ),
  );

/**
 * Stores reactions from the web socket. These include the user's own ones, which may come from another device. A reaction that
 * is already stored isn't added again.
 */
const addReactionEpic: Epic = (actions) =>
  actions.pipe(
    ofType(reactionHeard),
    mergeMap(({ payload: { messageEvent } }) => {
      const { messageID, reactionID, reaction, user } = messageEvent;
      if (messageID === undefined || reactionID === undefined || reaction === undefined || !user) return EMPTY;
      return of(addReaction(messageID, { id: reactionID, reaction, user: user.id }));
    }),
  );

export const reactionEpics = combineEpics(
  reactToMessageEpic,
  addMessageReactionEpic,
  deleteMessageReactionEpic,
  addReactionEpic,
);

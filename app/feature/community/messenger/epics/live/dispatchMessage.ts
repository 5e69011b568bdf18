import { EventEmitter } from 'expo';
import { EVENT_TYPES, type SocketEvent } from '@/core/socket/types';
import type { StoreHandle } from '@/core/store/epics';
import { updateCommentsList } from '@/feature/community/comments/actions';
import { deleteMessage, deleteReaction, updateMessageData } from '@/feature/community/messenger/actions/messageStore';
import { addMessageReaction, newNotification, receiveNewMessage } from '@/feature/community/messenger/actions/socket';
import { updateThreadList } from '@/feature/community/messenger/actions/threads';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { getDailyNutritionData } from '@/feature/progress/progressTiles/actions';

export const MSG_TYPING = 'MSG_TYPING';
/** Sends typing events directly to the open threads. They aren't stored. */
export const socketEvents = new EventEmitter<{ [MSG_TYPING]: (event: SocketEvent) => void }>();

/** Dispatches the actions for an event from the web socket. */
export const dispatchMessage = (dispatch: StoreHandle['dispatch'], event: SocketEvent) => {
  const { type, threadID, messageID } = event;
  if (type === EVENT_TYPES.MESSAGE_TYPING) socketEvents.emit(MSG_TYPING, event);
  if (type === EVENT_TYPES.UPDATE_THREADS_LIST) dispatch(updateThreadList());
  if (type === EVENT_TYPES.NOT_NEW) dispatch(newNotification(event));
  if (type === EVENT_TYPES.NEW_COMMENT) {
    dispatch(
      updateCommentsList({ type: event.attachType, attachTo: event.attachTo, attachToUser: event.attachUserID }),
    );
  }
  if (type === EVENT_TYPES.MEAL_PLAN_CHANGED) {
    dispatch(fetchMealPlan());
    dispatch(getDailyNutritionData());
  }
  if (type === EVENT_TYPES.NEW_MESSAGE && threadID !== undefined) dispatch(receiveNewMessage(event));
  if (messageID === undefined) return;
  if (type === EVENT_TYPES.MESSAGE_REACTION) dispatch(addMessageReaction(event));
  if (type === EVENT_TYPES.MESSAGE_DELETE) dispatch(deleteMessage(messageID));
  if (type === EVENT_TYPES.MESSAGE_UPDATE) {
    const { body, linkInfo } = event;
    // The server may send the preview of a link later, without the text of the message. Then the stored text stays.
    dispatch(updateMessageData(messageID, { ...(body !== undefined && { body }), linkInfo }));
  }
  if (type === EVENT_TYPES.MESSAGE_DELETE_REACTION && event.messageReactionID !== undefined) {
    dispatch(deleteReaction(messageID, event.messageReactionID));
  }
};

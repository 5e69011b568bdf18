/*
 * Draws a shared workout as a card in the thread. `WodMessage` looks up the message and, if it
 * carries a workout id, puts `ThreadWorkout` into the card. That one finds the daily workout's id
 * and opens the workout from either the item or the button.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openMessengerWorkout } from '@/feature/messenger/actions/media';
import { CardMessage } from '@/feature/messenger/components/cards/CardMessage';
import { MessageButton } from '@/feature/messenger/components/cards/MessageButton';
import { WodItem } from '@/feature/messenger/components/cards/WodItem';
import { MessagePressable } from '@/feature/messenger/components/thread/MessagePressable';
import { getDailyWorkoutId } from '@/feature/messenger/selectors/cards';
import { getMessageById } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { TEST_ID } from '@/ui/testID/testID';

/**
 * A component of its own because its selector needs a workout id. A hook can't be called
 * conditionally, but a component can be rendered conditionally.
 */
const ThreadWorkout = ({ workoutId, messageId }: { workoutId: number; messageId: MessageId }) => {
  const dispatch = useDispatch();
  const dailyWorkoutID = useAppSelector(getDailyWorkoutId(workoutId, messageId));
  // Shared by the item and the button, so both open the workout with the same three ids.
  const open = () => dispatch(openMessengerWorkout({ messageId, workoutId, dailyWorkoutID }));
  return (
    <>
      <MessagePressable id={messageId} onPress={open}>
        <WodItem messageId={messageId} workoutId={workoutId} />
      </MessagePressable>
      <MessageButton onPress={open} text={strings.messenger.wod.view} />
    </>
  );
};

/** A workout that is shared with everyone in the thread. */
export const WodMessage = ({ id }: { id: MessageId }) => {
  const workoutId = useAppSelector(getMessageById(id))?.workoutInfo;
  // The double negation matters: an id of 0 would otherwise be rendered as a bare number, which
  // React Native doesn't accept outside a text. Without an id, or with the message not found, the
  // card stays empty.
  return (
    <CardMessage id={id} testID={TEST_ID.WOD_MESSAGE.BODY}>
      {!!workoutId && <ThreadWorkout messageId={id} workoutId={workoutId} />}
    </CardMessage>
  );
};

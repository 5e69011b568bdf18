/*
 * Renders a workout message as a card. `WodMessage` reads the workout's id from the stored message
 * and hands it, together with the message's id, to `ThreadWorkout`. There, the preview and the
 * button below it share one `open` function, which dispatches `openMessengerWorkout` with both ids
 * and the daily workout's id from the store.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openMessengerWorkout } from '@/feature/community/messenger/actions/media';
import { CardMessage } from '@/feature/community/messenger/components/cards/CardMessage';
import { MessageButton } from '@/feature/community/messenger/components/cards/MessageButton';
import { WodItem } from '@/feature/community/messenger/components/cards/WodItem';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { getDailyWorkoutId } from '@/feature/community/messenger/selectors/cards';
import { getMessageById } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

const ThreadWorkout = ({ workoutId, messageId }: { workoutId: number; messageId: MessageId }) => {
  const dispatch = useDispatch();
  const dailyWorkoutID = useAppSelector(getDailyWorkoutId(workoutId, messageId));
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

/** A message with a workout that is shared with everyone in the thread. */
export const WodMessage = ({ id }: { id: MessageId }) => {
  // A message that isn't in the store, or has no `workoutInfo`, gives `undefined`, and the card is
  // then drawn without content. The `!!` below matters for an id of 0, because React Native can't
  // render a bare number outside a text element.
  const workoutId = useAppSelector(getMessageById(id))?.workoutInfo;
  return (
    <CardMessage id={id} testID={TEST_ID.WOD_MESSAGE.BODY}>
      {!!workoutId && <ThreadWorkout messageId={id} workoutId={workoutId} />}
    </CardMessage>
  );
};

/*
 * Turns the timer's status into a coloured label, and ends the call when the status reaches its
 * end. The timer hook supplies the status and the remaining times on each render. An effect
 * watches for the end, cleans up the room in the store and then disconnects with the reason that
 * the session has ended, which selects the message shown afterwards.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { DateValue } from '@/common/dates/dateHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { cleanUpVideoRoom } from '@/feature/community/videoCall/actions';
import { calculateTimerMessage, useTimer } from '@/feature/community/videoCall/components/controls/timer';
import { DisconnectReason, TIMER_STATE } from '@/feature/community/videoCall/types';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = { startDateTime: DateValue; endDateTime: DateValue };

/** Shows how much time the call has left, and ends the call after that. */
export const CountdownTimer = (props: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { cp } = useTypographyVariants();
  const { disconnectFromRoom } = useVideoRoom();
  const { timeStatus, timeLeftObject } = useTimer(props);
  const isOver = timeStatus === TIMER_STATE.END;
  // An effect event uses the latest `disconnectFromRoom` without being a dependency of the effect.
  const bootOut = useEffectEvent(() => {
    dispatch(cleanUpVideoRoom());
    disconnectFromRoom(DisconnectReason.SessionEnded);
  });
  // Depends on the boolean alone, so the call is ended once and not again with each tick. If the
  // time is already over on mount, this happens straight away.
  useEffect(() => {
    if (isOver) bootOut();
  }, [isOver]);
  const warning = allowTotalRedesign ? colors.red[400] : colorTable.colors.pink;
  const color = timeStatus === TIMER_STATE.AFTER ? warning : colors.white;
  return (
    <AnimatedLabel style={[styles.message, { color }]} variant={cp}>
      {calculateTimerMessage(timeStatus, timeLeftObject)}
    </AnimatedLabel>
  );
};

/**
 * Digits of equal width keep the label from shifting as the seconds change.
 */
const styles = StyleSheet.create({ message: { fontWeight: 'bold', fontVariant: ['tabular-nums'] } });

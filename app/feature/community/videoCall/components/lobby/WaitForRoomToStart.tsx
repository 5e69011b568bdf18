import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { useAppSelector } from '@/core/store/select';
import { joinVideoCall } from '@/feature/community/videoCall/actions';
import { getVideoCall } from '@/feature/community/videoCall/selectors';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const INTERVAL = 15_000;

/** Shown to a client until the trainer has joined. Regularly asks the server whether the room is open. */
export const WaitForRoomToStart = () => {
  const dispatch = useDispatch();
  const { cp } = useTypographyVariants();
  const { appointmentID } = useAppSelector(getVideoCall);
  useEffect(() => {
    if (!appointmentID) return;
    const timer = setInterval(() => dispatch(joinVideoCall(appointmentID)), INTERVAL);
    return () => clearInterval(timer);
  }, [appointmentID, dispatch]);
  return (
    <AnimatedLabel style={styles.text} variant={cp}>
      {videoCallTexts.generalText.waitForTrainerJoins}
    </AnimatedLabel>
  );
};

const styles = StyleSheet.create({ text: { fontSize: 15, textAlign: 'center', color: colors.white } });

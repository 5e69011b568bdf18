/*
 * Shows the button that opens an appointment's video call, with a message below it if there is one
 * to show. The component decides nothing itself: it collects the viewer's role, ID and the group's
 * video setting, and getJoinButtonStatus turns them into a disabled state and a message. A feature
 * flag changes only the look.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useClock } from '@/common/today/useClock';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openVideoCall } from '@/feature/community/videoCall/actions';
import { getJoinButtonStatus } from '@/feature/schedule/appointments/joinWindow';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { Scp } from '@/ui/text/Typography';

/**
 * In milliseconds, so every 10 seconds.
 */
const CHECK_EVERY = 10_000;
const { videoCallButtonText } = strings.appt;

type Props = {
  appointment: Appointment;
  /** True if the appointment's trainer views it. */
  isTrainer?: boolean;
};

/** Joins the appointment's video call, or explains why that isn't possible now. */
export const JoinButton = ({ appointment, isTrainer = false }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const isVideoCallEnabled = useAppSelector(Group.isVideoCoachingEnabled);
  const isOwner = useAppSelector((state) => User.hasPrivilegeOwner(state, true));
  const userID = useAppSelector((state) => User.id(state, true));
  // The result isn't used. The call is there for the renders it causes, so that the status below
  // follows the time while the screen stays open.
  useClock(CHECK_EVERY);

  // Calculated on each render and not kept in state or memoized. A memo over these inputs would
  // miss that time has passed, as the time isn't one of them.
  const { disableMessage, isVideoCallDisabled } = getJoinButtonStatus(appointment, {
    isVideoCallEnabled,
    isTrainer,
    isOwner,
    userID,
  });
  // Both components get the same props below, so a prop added there must suit both. The classic
  // look also needs its text in capitals.
  const Button = allowTotalRedesign ? XolStyledButton : PrimaryButton;
  return (
    <View style={styles.block}>
      <Button
        buttonStyle={[allowTotalRedesign ? styles.redesigned : styles.classic, isVideoCallDisabled && styles.disabled]}
        disabled={isVideoCallDisabled}
        onPress={() => dispatch(openVideoCall(appointment.id))}
        text={allowTotalRedesign ? videoCallButtonText : videoCallButtonText.toUpperCase()}
      />
      {!!disableMessage && (
        <Scp style={[styles.message, allowTotalRedesign && styles.messageOnDark]}>{disableMessage}</Scp>
      )}
    </View>
  );
};

/**
 * The message has its own colour for the redesign, while the faded look of a disabled button is
 * shared by both designs.
 */
const styles = StyleSheet.create({
  block: { gap: 8, padding: 16 },
  classic: { height: 48 },
  redesigned: { alignSelf: 'center', minWidth: 300, minHeight: 56 },
  disabled: { opacity: 0.5 },
  message: { textAlign: 'center', color: colorTable.colors.grayAluminium },
  messageOnDark: { color: colors.neutral[200] },
});

/*
 * Draws a round icon button on a partly transparent black ground, so that its white icon stands
 * out on a picture. The general button takes its icon, label and handler from the caller. The
 * close button fills these in and, without a handler of its own, dispatches the action that
 * navigates back.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/**
 * Width and height of the button. Half of it is the corner radius, so 46 gives 23 and a full
 * circle. `DarkAppointment` adds it to the margin above its text, so a change here also moves that
 * text.
 */
export const GRADIENT_CLOSE_BUTTON_SIZE = 46;

/**
 * `name` isn't drawn. It becomes the accessibility label, because an icon alone gives screen
 * readers nothing to read.
 */
type ButtonProps = { icon: IconDefinition; name: string; onPress: () => void; disabled?: boolean; testID?: string };

/** A round button that is visible on any picture. */
export const GradientOverlayButton = ({ icon, name, testID, ...rest }: ButtonProps) => (
  <Touchable {...rest} accessibilityLabel={name} style={styles.button} testID={getTestID(testID)}>
    <Icon color={colors.white} icon={icon} />
  </Touchable>
);

type Props = { onPress?: () => void; testID?: string };

/** A button that leaves the screen, or calls `onPress` if it is set. */
export const GradientOverlayCloseButton = ({ onPress, testID = TEST_ID.UPCOMING_CLASSES.CLOSE_BUTTON }: Props) => {
  const dispatch = useDispatch();
  return (
    <GradientOverlayButton
      icon={icons.farClose}
      name={strings.appt.close}
      onPress={onPress ?? (() => dispatch(navigateBack()))}
      testID={testID}
    />
  );
};

const styles = StyleSheet.create({
  button: {
    width: GRADIENT_CLOSE_BUTTON_SIZE,
    height: GRADIENT_CLOSE_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: GRADIENT_CLOSE_BUTTON_SIZE / 2,
    backgroundColor: changeOpacity(colors.black, 0.56),
  },
});

/*
 * Draws a 24-point button that shows one of two icons and reports the same state to screen
 * readers. It keeps no state: a press only calls `onPress`, and the mark changes once the parent
 * passes a new `isChosen`.
 */
import type { Insets } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  /** The name of the choice for screen readers. */
  accessibilityLabel: string;
  isChosen: boolean;
  onPress: () => void;
  /**
   * A single number extends the touch area equally on all sides.
   */
  hitSlop: Insets | number;
  testID: string;
};

/** A round check box. */
export const ChoiceMark = ({ isChosen, ...rest }: Props) => {
  const tintColor = getButtonColor(useTheme());
  return (
    <ImageButton
      {...rest}
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      icon={isChosen ? buttonIcons.checkFilled : buttonIcons.checkCircleUnchecked}
      style={{ width: 24, height: 24, tintColor }}
    />
  );
};

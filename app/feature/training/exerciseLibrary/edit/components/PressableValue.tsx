import type { ReactNode } from 'react';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel, { type LabelProps } from '@/ui/text/AnimatedLabel';

type Props = Pick<LabelProps, 'variant'> & {
  onPress?: () => void;
  editable: boolean;
  testID: string;
  children: ReactNode;
};

/** A value in the redesigned look that opens its editor when pressed. */
export const PressableValue = ({ onPress, editable, testID, variant, children }: Props) => {
  const theme = useTheme();
  const color = editable ? getButtonLinkTextColor(theme) : colors.neutral[500];
  return (
    <Touchable disabled={!editable} onPress={onPress} testID={getTestID(testID)}>
      <AnimatedLabel style={{ color }} variant={variant}>
        {children}
      </AnimatedLabel>
    </Touchable>
  );
};

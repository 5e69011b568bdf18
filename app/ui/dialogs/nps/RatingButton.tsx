/*
 * Renders one score as a round button. It holds no state: the parent says whether it is selected,
 * and a press hands the digit back, so one setter can serve a whole row of buttons. The selected
 * colours come from the theme's primary button, the others from the fixed colour table.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonPrimaryBackgroundColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { digit: number; isSelected: boolean; onPress: (digit: number) => void };

export const RatingButton = ({ digit, isSelected, onPress }: Props) => {
  const theme = useTheme();
  // Used for both the fill and the border, so a selected circle has no visible outline.
  const chosen = getButtonPrimaryBackgroundColor(theme);
  return (
    <Touchable
      aria-selected={isSelected}
      onPress={() => onPress(digit)}
      style={[styles.circle, isSelected && { backgroundColor: chosen, borderColor: chosen }]}
      testID={getTestID(TEST_ID.NPS_SCREEN.SELECT, String(digit))}
    >
      <AnimatedLabel style={[styles.digit, isSelected && { color: theme.buttons.primary.text.color }]}>
        {digit}
      </AnimatedLabel>
    </Touchable>
  );
};

const { gray, lightGray, white } = colorTable.colors;

/**
 * The radius of 22.5 is half of 45, which makes the square a circle. Change the three numbers
 * together.
 */
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 45,
    height: 45,
    borderWidth: 1,
    borderRadius: 22.5,
    borderColor: lightGray,
    backgroundColor: white,
  },
  digit: { fontSize: 17, fontWeight: '500', color: gray },
});

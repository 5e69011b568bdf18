/*
 * Draws a button with a white border whose background and text colours come from the secondary
 * button of the theme.
 */
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { StyledButton } from '@/ui/buttons/StyledButton';

/** The outlined button of the screens with a splash image. */
export function SecondaryButton({ text, onPress }: { text: string; onPress: () => void }) {
  // Renamed to `label`, because `text` is already the caption from the props.
  const { backgroundColor, text: label } = useTheme().buttons.secondary;
  return (
    <StyledButton
      buttonStyle={{
        width: 300,
        maxWidth: '94%',
        height: 48,
        borderWidth: 1,
        borderColor: colorTable.colors.white,
        backgroundColor,
      }}
      onPress={onPress}
      text={text}
      textStyle={{ color: label.color, fontWeight: '500' }}
    />
  );
}

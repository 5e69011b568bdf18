import { useTheme } from '@/common/theme/theme';
import { StyledButton, type StyledButtonProps } from '@/ui/buttons/StyledButton';

/** A button in the theme's primary colours. `buttonStyle` and `textStyle` can't change these colours. */
export const PrimaryButton = ({ buttonStyle, textStyle, ...rest }: StyledButtonProps) => {
  const { backgroundColor, border, text } = useTheme().buttons.primary;
  const colors = { backgroundColor, borderWidth: border.width, borderColor: border.color };
  return <StyledButton {...rest} buttonStyle={[buttonStyle, colors]} textStyle={[textStyle, { color: text.color }]} />;
};

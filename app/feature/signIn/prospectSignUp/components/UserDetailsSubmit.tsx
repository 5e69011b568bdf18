/*
 * Shows the submit button below the guest's details, in the button component of the current look.
 * Whether it can be pressed and what a press does are both decided by the details form.
 */
import type { ComponentType } from 'react';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import type { DetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';
import type { StyledButtonProps } from '@/ui/buttons/StyledButton';
import { getButtonPrimaryBackgroundColor, getButtonPrimaryBackgroundDisableColor } from '@/ui/navbar/themeColorGetters';

type Props = { details: DetailsForm; Button: ComponentType<StyledButtonProps> };

export function UserDetailsSubmit({ details: { canSubmit, submit }, Button }: Props) {
  const theme = useTheme();
  // The same flag sets the colour and `disabled`, so the button looks inactive exactly when it
  // can't be pressed.
  const backgroundColor = canSubmit
    ? getButtonPrimaryBackgroundColor(theme)
    : getButtonPrimaryBackgroundDisableColor(theme);
  return (
    <Button
      buttonStyle={{ margin: 16, backgroundColor }}
      disabled={!canSubmit}
      onPress={submit}
      text={strings.buttons.submit.toUpperCase()}
      textStyle={{ color: theme.buttons.primary.text.color }}
    />
  );
}

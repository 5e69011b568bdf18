/*
 * Draws the submit button and derives its disabled state and colour from the businesses and the
 * selection.
 */
import type { GroupListItem } from '@/common/group/types';
import { useTheme } from '@/common/theme/theme';
import type { LoginForm } from '@/feature/signIn/login/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getButtonColor, getDisabledButtonColor } from '@/ui/navbar/themeColorGetters';

type Props = {
  text: string;
  onPress: () => void;
  groups: GroupListItem[];
  groupId: LoginForm['groupId'];
};

/** The button that submits the login form. Disabled until the user has selected one of several businesses. */
export function SubmitButton({ text, onPress, groups, groupId }: Props) {
  const theme = useTheme();
  // No business or a single one never blocks the button, even though `groupId` is null then. The
  // comparison with null, not a truth test, lets an id of 0 count as a selection.
  const disabled = groups.length > 1 && groupId === null;
  const backgroundColor = disabled ? getDisabledButtonColor(theme) : getButtonColor(theme);
  return (
    <StyledButton
      buttonStyle={{ width: 300, maxWidth: '94%', height: 48, backgroundColor }}
      disabled={disabled}
      onPress={onPress}
      text={text}
      textStyle={{ fontWeight: '500' }}
    />
  );
}

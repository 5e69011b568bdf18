import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { backButton } from '@/platform/backButton/backButton';
import { useIsCovered } from '@/ui/screen/Cover';
import { useLayer } from '@/ui/screen/windows';

type Props = {
  /** Says whether it has dealt with the press. If not, the screen is left as usual. */
  onBack?: () => boolean;
  /** Closes what lies over all screens when a notification leads elsewhere, where `onBack` doesn't. */
  onCalledAway?: () => void;
};

/**
 * Listens to the back button of Android, and of the browser, for as long as it is there. While something covers it,
 * such as another screen or a sheet, the button is that one's.
 */
export const BackHardwareHandler = ({ onBack, onCalledAway = onBack }: Props) => {
  const navigation = useContext(NavigationContext);
  const isCovered = useIsCovered();
  const handle = useEffectEvent(() => !isCovered && (navigation?.isFocused() ?? true) && (onBack?.() ?? false));
  // Listening anew whenever the function changes would put this one before those that came later.
  useEffect(() => backButton.onPress(() => handle()), []);
  useLayer(() => void onCalledAway?.());
  return null;
};

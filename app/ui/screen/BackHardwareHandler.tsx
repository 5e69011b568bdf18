import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { backButton } from '@/platform/backButton/backButton';
import { useIsCovered } from '@/ui/screen/Cover';
import { useLayer } from '@/ui/screen/windows';

type Props = {
  /** Returns true if it has handled the press. Otherwise the screen closes as usual. */
  onBack?: () => boolean;
  /** Closes this component if it is above all screens and a notification opens a screen. The default is `onBack`. */
  onCalledAway?: () => void;
};

/**
 * Handles the back button of Android and of browsers while it is mounted. If another screen or a sheet covers it, that one
 * handles the button instead.
 */
export const BackHardwareHandler = ({ onBack, onCalledAway = onBack }: Props) => {
  const navigation = useContext(NavigationContext);
  const isCovered = useIsCovered();
  const handle = useEffectEvent(() => !isCovered && (navigation?.isFocused() ?? true) && (onBack?.() ?? false));
  // The handler is registered only once. Registering it again for each new function would put it before newer handlers.
  useEffect(() => backButton.onPress(() => handle()), []);
  useLayer(() => void onCalledAway?.());
  return null;
};

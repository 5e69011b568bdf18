import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { backButton } from '@/platform/backButton/backButton';
import { useIsCovered } from '@/ui/screen/Cover';
import { useLayer } from '@/ui/screen/windows';

type Props = {
  /** Returns true if it has handled the press. Otherwise the screen closes as usual. */
  onBack?: () => boolean;
  /**
   * Called when a notification opens a screen while this component is above all screens. It must close the component, which
   * would otherwise cover the new screen. The default is `onBack`.
   */
  onCalledAway?: () => void;
};

/**
 * Handles the back button of Android and of browsers while it is mounted. Ignores the button while another screen or a sheet
 * covers it.
 */
export const BackHardwareHandler = ({ onBack, onCalledAway = onBack }: Props) => {
  const navigation = useContext(NavigationContext);
  const isCovered = useIsCovered();
  const handle = useEffectEvent(() => !isCovered && (navigation?.isFocused() ?? true) && (onBack?.() ?? false));
  // Register the handler only once. The newest handler gets the back button first, so registering this one again would put it
  // before newer ones.
  useEffect(() => backButton.onPress(() => handle()), []);
  useLayer(() => void onCalledAway?.());
  return null;
};

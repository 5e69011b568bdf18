import { strings } from '@/core/strings/strings';
import { openSettings } from '@/platform/permissions/permissions';
import { system } from '@/platform/system/system';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { subtitleAndroid, subtitleIOS } = strings.mealTrackerStrings.mealTabs.cameraPermission;

/** Shown instead of the camera if the app has no permission for it. */
export const CameraAccessNullScreen = ({ useDarkMode = false }: { useDarkMode?: boolean }) => (
  <NullScreen
    onRetry={openSettings}
    text={(system.isIOS ? subtitleIOS : subtitleAndroid)(system.appName)}
    type={NullScreen.Type.CameraOff}
    useDarkMode={useDarkMode}
  />
);

import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarIcon } from '@/ui/navbar/NavbarIcon';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

const texts = strings.trackerStrings;
const testID = TEST_ID.NAV_BAR.TIMER;

/**
 * The icon for starting a timer. It doesn't react to a press itself, because the element around it opens the menu with
 * the times.
 */
export const StartTimerButton = () =>
  useFeatureFlags().allowTotalRedesign ? (
    <NavbarIcon accessibilityLabel={texts.startTimer} icon={icons.falTimer} testID={testID} />
  ) : (
    <NavbarItem accessibilityLabel={texts.startTimer} icon={navbarImages.timer} testID={testID} />
  );

export const StopTimerButton = ({ onPress }: { onPress: () => void }) =>
  useFeatureFlags().allowTotalRedesign ? (
    <NavbarIcon accessibilityLabel={texts.stopTimer} icon={icons.falCircleStop} onPress={onPress} testID={testID} />
  ) : (
    <NavbarItem accessibilityLabel={texts.stopTimer} icon={navbarImages.timerStop} onPress={onPress} testID={testID} />
  );

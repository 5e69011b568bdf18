import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { videoCallImages } from '@/feature/community/videoCall/images';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { GradientOverlayCloseButton } from '@/feature/schedule/appointments/components/details/GradientOverlayCloseButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { NavbarItem } from '@/ui/navbar/NavbarItem';

/** Closes the screen of the call. */
export const CloseCall = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { exitVideoCall } = useVideoRoom();
  return allowTotalRedesign ? (
    <View style={styles.round}>
      <GradientOverlayCloseButton onPress={exitVideoCall} testID={TEST_ID.NAV_BAR.CLOSE} />
    </View>
  ) : (
    <NavbarItem
      accessibilityLabel={strings.dialogs.close}
      icon={videoCallImages.close}
      onPress={exitVideoCall}
      style={styles.icon}
      testID={TEST_ID.NAV_BAR.CLOSE}
    />
  );
};

const styles = StyleSheet.create({
  icon: { width: 24, height: 24, tintColor: colors.white },
  // The button is higher than the header. Without this offset, it would touch the edge of screens without a notch.
  round: { top: 8, left: 4 },
});

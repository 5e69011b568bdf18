import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { system } from '@/platform/system/system';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** `Media` is for loading indicators over photos and videos. */
const Type = { Standard: 'standard', Media: 'media' } as const;

type Props = {
  inProgress?: boolean;
  overlayColor?: string;
  indicatorSize?: ActivityIndicatorProps['size'];
  type?: (typeof Type)[keyof typeof Type];
};

/**
 * Covers its parent with a loading indicator, so that nothing in it can be pressed. Place it below the screen's header, so that
 * the user can still leave the screen: iPhones have no back button outside the header.
 */
export const FullScreenLoader = ({
  inProgress = false,
  overlayColor,
  indicatorSize = 'large',
  type = Type.Standard,
}: Props) => {
  const { barColor } = useTheme().progressBar;
  if (!inProgress) return null;
  const isMedia = type === Type.Media;
  return (
    <View
      style={[styles.overlay, { backgroundColor: overlayColor || (isMedia ? black : loaderOverlay) }]}
      testID={getTestID(TEST_ID.FULL_SCREEN_LOADER.VIEW)}
    >
      <ActivityIndicator color={isMedia && system.isIOS ? lightGray : barColor} size={indicatorSize} />
    </View>
  );
};
FullScreenLoader.Type = Type;

const { black, lightGray, loaderOverlay } = colorTable.colors;

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

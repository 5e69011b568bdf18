import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import type { IntervalIcon } from '@/feature/training/intervalWorkout/components/getWorkoutIntervalIcon';
import { Icon } from '@/ui/images/icon/Icon';

type Props = IntervalIcon & { size?: number; style?: StyleProp<ViewStyle> };

/** An icon for items without a video: a rest, an activity or the end. */
export const ImagePlaceHolder = ({ iconName, icon, size = 84, style }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { accentColor, appBar } = useTheme();
  const wanted = { rest: orange3, cardio: appBar.backgroundColor, end: accentColor }[iconName];
  // The icon is white. So if the wanted background colour is too light, use a dark one.
  const backgroundColor = checkContrastCompliance(white, wanted).uiComponents.AA ? wanted : dark;
  return (
    <View style={[styles.area, { backgroundColor }, style]}>
      {iconName === 'rest' && allowTotalRedesign ? (
        <Icon color={white} icon={icons.fasHand} size={(size * 70) / 84} />
      ) : (
        <Image resizeMode="contain" source={icon} style={[styles.icon, { width: size, height: size }]} />
      )}
    </View>
  );
};

const { dark, orange3, white } = colorTable.colors;

const styles = StyleSheet.create({
  area: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  icon: { tintColor: white },
});

import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { planTabImages } from '@/feature/training/programs/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { TrainingPhaseFilterBadge } from '@/ui/images/badges/TrainingPhaseFilterBadge';
import { Icon } from '@/ui/images/icon/Icon';

type Props = { onPress: () => void; count?: number };

const { black, blue2 } = colorTable.colors;

/** Opens the filter of a program's workouts. Shows how many filters are active. */
export const FilterButton = ({ onPress, count = 0 }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const tintColor = useTheme().buttons.primary.backgroundColor ?? blue2;
  return (
    <Touchable
      accessibilityLabel={strings.trainingPlanStrings.filter}
      hitSlop={10}
      onPress={onPress}
      style={styles.button}
    >
      {allowTotalRedesign ? (
        <Icon color={black} icon={icons.farSliders} />
      ) : (
        <Image source={planTabImages.filter} style={[styles.icon, { tintColor }]} />
      )}
      {count > 0 && (
        <View style={styles.badge}>
          <TrainingPhaseFilterBadge count={count} />
        </View>
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { width: 30, height: 30, alignItems: 'flex-end', justifyContent: 'flex-end' },
  icon: { width: 17, height: 17 },
  badge: { position: 'absolute', bottom: 6, left: 20 },
});

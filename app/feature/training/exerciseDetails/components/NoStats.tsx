import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { exerciseDetailsImages } from '@/feature/training/exerciseDetails/images';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { noStats, noStatsDescription } = strings.cardioDetails;

/** Shown if the user has no results yet. */
export const NoStats = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <AnimatedLabel style={styles.title}>{noStats}</AnimatedLabel>
        <AnimatedLabel style={styles.description}>{noStatsDescription}</AnimatedLabel>
      </View>
      {allowTotalRedesign ? (
        <Icon color={colors.yellow[500]} icon={icons.farMedal} size={80} />
      ) : (
        <Image resizeMode="contain" source={exerciseDetailsImages.medal} style={styles.medal} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 24 },
  texts: { flex: 1, marginRight: 12, gap: 8 },
  title: { fontSize: 17, fontWeight: '700', color: colorTable.cardioDetails.noStats },
  description: { fontSize: 14, lineHeight: 20, color: colorTable.cardioDetails.noStatsDescription },
  medal: { width: 96, height: 84 },
});

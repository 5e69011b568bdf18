import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { LinkIcon } from '@/feature/training/programs/components/LinkIcon';
import { PlanWorkoutImage } from '@/feature/training/programs/components/PlanWorkoutImage';
import type { PlanWorkoutProps } from '@/feature/training/programs/components/PlanWorkoutRow';
import { getWorkoutPlanSubtitleShort, getWorkoutPlanViewConfig } from '@/feature/training/programs/workoutTexts';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useLargeText } from '@/ui/text/FontScalingProvider';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const TILE_WIDTH = 150;

export const PlanWorkoutTile = memo(({ workoutPlan, isTrainer, onPress, mediaSexPreference }: PlanWorkoutProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h6, cp } = useTypographyVariants();
  const { title, subTitle, showVideoWorkoutLink } = getWorkoutPlanViewConfig(workoutPlan, isTrainer);
  return (
    <Touchable
      onPress={() => onPress(workoutPlan.id)}
      style={[styles.tile, allowTotalRedesign ? styles.redesigned : styles.classic, useLargeText() && styles.growing]}
    >
      <PlanWorkoutImage imageStyle={styles.image} mediaSexPreference={mediaSexPreference} workoutPlan={workoutPlan} />
      <View style={styles.texts}>
        <View style={styles.titleRow}>
          <AnimatedLabel numberOfLines={1} style={styles.title} variant={h6}>
            {title}
          </AnimatedLabel>
          {showVideoWorkoutLink && <LinkIcon />}
        </View>
        <AnimatedLabel numberOfLines={1} style={styles.subtitle} variant={cp}>
          {allowTotalRedesign ? getWorkoutPlanSubtitleShort(workoutPlan) : subTitle}
        </AnimatedLabel>
      </View>
    </Touchable>
  );
});

const { dark, gray3, lightGray1 } = colorTable.colors;

const styles = StyleSheet.create({
  tile: { width: TILE_WIDTH, overflow: 'hidden' },
  classic: { height: 130, borderRadius: 4, backgroundColor: lightGray1 },
  redesigned: { height: 140, borderWidth: 1, borderColor: colors.gray[400], borderRadius: 12 },
  // Large text would be cut off at the lower edge.
  growing: { height: 'auto', paddingBottom: 8 },
  image: { width: '100%' },
  texts: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  titleRow: { flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, color: dark, fontSize: 14, fontWeight: '500', textAlign: 'center' },
  subtitle: { color: gray3, fontSize: 12, textAlign: 'center' },
});

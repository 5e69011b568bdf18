import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { LinkIcon } from '@/feature/training/programs/components/LinkIcon';
import { PlanWorkoutImage } from '@/feature/training/programs/components/PlanWorkoutImage';
import {
  getWorkoutPlanSubtitle,
  getWorkoutPlanViewConfig,
  type RenderedWorkout,
} from '@/feature/training/programs/workoutTexts';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

export type PlanWorkoutProps = {
  workoutPlan: RenderedWorkout;
  isTrainer: boolean;
  onPress: (id: number) => void;
  mediaSexPreference?: string;
};

export const PlanWorkoutRow = memo(({ workoutPlan, isTrainer, onPress, mediaSexPreference }: PlanWorkoutProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h6, sp } = useTypographyVariants();
  const { title, subTitle, showVideoWorkoutLink } = getWorkoutPlanViewConfig(workoutPlan, isTrainer);
  return (
    <ListTouchable onPress={() => onPress(workoutPlan.id)}>
      <ListItem size={ListItem.Size.Dynamic}>
        <View style={styles.row}>
          <PlanWorkoutImage
            imageStyle={allowTotalRedesign ? styles.redesignedImage : styles.image}
            mediaSexPreference={mediaSexPreference}
            workoutPlan={workoutPlan}
          />
          <View style={styles.texts}>
            <View style={styles.titleRow}>
              <RowLabel numberOfLines={2} style={styles.title} variant={h6}>
                {title}
              </RowLabel>
              {showVideoWorkoutLink && <LinkIcon />}
            </View>
            <AnimatedLabel style={styles.subtitle} variant={sp}>
              {allowTotalRedesign ? getWorkoutPlanSubtitle(workoutPlan) : subTitle}
            </AnimatedLabel>
          </View>
        </View>
      </ListItem>
    </ListTouchable>
  );
});

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8 },
  image: { borderRadius: 4 },
  redesignedImage: { borderRadius: 12 },
  texts: { flex: 1, gap: 4 },
  titleRow: { flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, color: dark, fontSize: 16, fontWeight: '500' },
  subtitle: { color: gray3, fontSize: 13 },
});

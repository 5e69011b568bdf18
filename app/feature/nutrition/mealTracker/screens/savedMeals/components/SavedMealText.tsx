import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { MealTemplateType } from '@/common/nutrition/types';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { getCannotEditMealText } from '@/feature/nutrition/mealTracker/alerts';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

/** Says why a favourite can't be changed. */
export const SavedMealText = ({ templateType }: { templateType: Exclude<MealTemplateType, 'user'> }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const text = getCannotEditMealText(templateType);
  return (
    <View style={styles.area}>
      {allowTotalRedesign ? (
        <Cp style={{ color: colors.neutral[500] }}>{text}</Cp>
      ) : (
        <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { paddingVertical: 14, paddingRight: 16 },
  text: { fontSize: 13, color: colorTable.colors.gray },
});

/*
 * Places the amount and unit controls side by side with captions, in their large form. A
 * permission from the store decides whether they are enabled, and a hint explains why when they
 * aren't. The chosen serving doesn't pass through here, because the two selectors get the same
 * props and handle it themselves.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ServingAmountSelector } from '@/feature/nutrition/mealTracker/components/food/ServingAmountSelector';
import { ServingSelector } from '@/feature/nutrition/mealTracker/components/food/ServingSelector';
import type { ServingProps } from '@/feature/nutrition/mealTracker/components/food/useChosenServing';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { cannotChangeServing, numberOfServings, servingSizeTitle } = strings.mealTrackerStrings.mealFoodDetails;

/**
 * The caption stands below its control. Equal flex gives both columns the same width whatever they
 * contain.
 */
const Column = ({ caption, children }: { caption: string; children: ReactNode }) => (
  <View style={styles.column}>
    {children}
    <AnimatedLabel style={styles.caption}>{caption}</AnimatedLabel>
  </View>
);

/** The serving of a food. Trainers can't change it. */
export const MealFoodDetailsServing = (props: Omit<ServingProps, 'large' | 'disabled'>) => {
  const canManage = useAppSelector(canManageFood);
  // The fixed values come after the spread, so they win over anything with the same name in props.
  const serving = { ...props, large: true, disabled: !canManage };
  return (
    <View>
      <View style={styles.columns}>
        <Column caption={numberOfServings}>
          <ServingAmountSelector {...serving} />
        </Column>
        <Column caption={servingSizeTitle}>
          <ServingSelector {...serving} />
        </Column>
      </View>
      {!canManage && <AnimatedLabel style={styles.hint}>{cannotChangeServing}</AnimatedLabel>}
      <ListDivider />
    </View>
  );
};

const { gray } = colorTable.colors;

/**
 * The hint has its own bottom padding, so the divider keeps its distance whether the hint is shown
 * or not.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingBottom: 12 },
  column: { flex: 1, gap: 8 },
  caption: { fontSize: 15, textAlign: 'center', color: gray },
  hint: { paddingHorizontal: 16, paddingBottom: 12, fontSize: 13, textAlign: 'center', color: gray },
});

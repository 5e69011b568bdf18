import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { strings } from '@/core/strings/strings';
import { GraphHeader } from '@/feature/nutrition/dailyNutrition/components/GraphHeader';
import {
  type NutritionGraphProps,
  NutritionGraphTile,
} from '@/feature/nutrition/dailyNutrition/components/NutritionGraphTile';

/** A graph of one nutrient over some weeks. */
export const NutritionDetail = memo((props: NutritionGraphProps) => {
  const { title, goalValue } = props;
  return (
    <View>
      <GraphHeader
        goal={goalValue ? `${strings.nutrition.graph.currentGoal} ${formatNumber(goalValue)}` : undefined}
        title={title}
      />
      <View style={styles.graph}>
        <NutritionGraphTile {...props} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({ graph: { height: 110 } });

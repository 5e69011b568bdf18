import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { GraphHeader } from '@/feature/nutrition/dailyNutrition/components/GraphHeader';
import { type MacroGraphProps, MacroGraphTile } from '@/feature/nutrition/dailyNutrition/components/MacroGraphTile';

/** A graph of the macros' share of the calories over some weeks. */
export const MacroDetail = memo((props: MacroGraphProps) => (
  <View>
    <GraphHeader title={props.title} />
    <View style={styles.graph}>
      <MacroGraphTile {...props} />
    </View>
  </View>
));

const styles = StyleSheet.create({ graph: { height: 130 } });

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = { children?: ReactNode; onPress?: () => void };

/** The left part of a food's row, which can have its own press handler. */
export const MealFoodInfoContainer = ({ children, onPress }: Props) =>
  onPress ? (
    <Touchable onPress={onPress} style={styles.area} testID={getTestID(TEST_ID.MEAL_TRACKER.MEAL_FOOD_INFO)}>
      {children}
    </Touchable>
  ) : (
    <View style={styles.area}>{children}</View>
  );

const styles = StyleSheet.create({ area: { flexDirection: 'row', flexGrow: 1, flexShrink: 1 } });

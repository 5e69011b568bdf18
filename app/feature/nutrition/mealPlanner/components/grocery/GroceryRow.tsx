import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { GroceryCheckmark } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryCheckmark';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';

type Props = {
  isChecked: boolean;
  onPress: () => void;
  testID?: string;
  children: ReactNode;
};

/** An item of the list. A press anywhere on the row checks or unchecks it. */
export const GroceryRow = ({ isChecked, onPress, testID, children }: Props) => (
  <Fragment>
    <ListTouchable accessibilityState={{ selected: isChecked }} onPress={onPress} testID={testID}>
      <ListItem size={ListItem.Size.Dynamic}>
        <View style={styles.row}>
          <GroceryCheckmark isChecked={isChecked} />
          <View style={styles.content}>{children}</View>
        </View>
      </ListItem>
    </ListTouchable>
    <ListDivider offset={16} />
  </Fragment>
);

type LineProps = { isChecked: boolean; style?: StyleProp<TextStyle>; children: ReactNode };

/** A text that is struck through when the item is checked. */
export const GroceryLine = ({ isChecked, style, children }: LineProps) => (
  <RowLabel style={[styles.line, style, isChecked && styles.struck]}>{children}</RowLabel>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  content: { flex: 1, gap: 2 },
  line: { fontSize: 16, color: colorTable.colors.dark },
  struck: { textDecorationLine: 'line-through' },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SelectableRow, type SelectableRowProps } from '@/ui/list/SelectableRow';
import { CheckBox } from '@/ui/list/selectable/CheckBox';
import { RadioButton } from '@/ui/list/selectable/RadioButton';

type Props = Omit<SelectableRowProps, 'icon' | 'iconStyle' | 'iconComponent'> & {
  icon?: ReactNode;
  /** Only one of the options can be selected. */
  singleSelect?: boolean;
};

/** An option with a radio button or a checkbox at the right. A press anywhere on the row selects it. */
export const SelectableItem = ({ icon, singleSelect, ...row }: Props) => {
  const Control = singleSelect ? RadioButton : CheckBox;
  const mark = (
    <View style={styles.control}>
      <Control selected={row.selected} />
    </View>
  );
  return (
    <SelectableRow accessibilityRole={singleSelect ? 'radio' : 'checkbox'} {...row} iconComponent={icon} mark={mark} />
  );
};

const styles = StyleSheet.create({ control: { marginLeft: 12 } });

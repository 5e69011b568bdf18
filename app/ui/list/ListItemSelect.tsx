import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import type { PickerChoice, PickerValue } from '@/ui/pickers/types';

type Props<Value extends PickerValue> = {
  title?: string;
  data: readonly PickerChoice<Value>[];
  defaultValue: Value;
  /** The text of the selected value. */
  linkText: string;
  onSave: (value: Value) => void;
};

/** A row whose value is selected from a short list. */
export const ListItemSelect = <Value extends PickerValue>({ title, linkText, ...picker }: Props<Value>) => (
  <ListItem size={ListItem.Size.Settings}>
    <View style={styles.row}>
      <ListTitle>{title}</ListTitle>
      <PickerListWithHooks {...picker} name={title} touchable={false}>
        <LinkButton accessibilityLabel={`${title}: ${linkText}`} text={linkText} textStyle={styles.link} />
      </PickerListWithHooks>
    </View>
  </ListItem>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { fontSize: 17, fontWeight: '400' },
});

import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';

type Props = {
  name: string;
  value: boolean;
  onChange: () => void;
  /** True if the setting has no effect now, for example because the group is too large for automatic posts. */
  isIdle: boolean;
};

export const GroupSettingSwitch = ({ name, value, onChange, isIdle }: Props) => (
  <ListItem size={ListItem.Size.Medium}>
    <View style={styles.row}>
      <View style={styles.title}>
        <ListTitle labelStyle={isIdle && styles.idle}>{name}</ListTitle>
      </View>
      <SwitchTheme
        accessibilityLabel={name}
        onValueChange={onChange}
        testID={getTestID(TEST_ID.SWITCH.BUTTON, `${name}-${value}`)}
        value={value}
      />
    </View>
  </ListItem>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  idle: { color: colorTable.colors.gray7 },
});

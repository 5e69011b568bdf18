import { type GestureResponderEvent, Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { buttonIcons } from '@/ui/buttons/images';
import { ListItem, type ListItemSize } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title?: string;
  value?: string;
  /** Shows a warning icon, because the other screen needs the user's attention. */
  hasWarning?: boolean;
  disabled?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  size?: ListItemSize;
  testID?: string;
};

/** A row that opens another screen and shows the value that is selected there. */
export const ListItemLink = ({ title, value, hasWarning = false, disabled, onPress, size, testID }: Props) => (
  <ListTouchable disabled={disabled} onPress={onPress} testID={testID}>
    <ListItem size={size}>
      <View style={styles.row}>
        <ListTitle>{title}</ListTitle>
        <AnimatedLabel numberOfLines={1} style={styles.value}>
          {value}
        </AnimatedLabel>
        {hasWarning && <Image accessibilityLabel="Warning" source={buttonIcons.warning} style={styles.warning} />}
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  warning: { width: 18, height: 18, marginRight: 8, tintColor: colorTable.colors.inputError },
  // The value takes the width that the title doesn't need.
  value: {
    flex: 1,
    marginLeft: 8,
    marginRight: 14,
    fontSize: 16,
    textAlign: 'right',
    color: colorTable.colors.grayAluminium,
  },
});

import type { ComponentType, ReactElement, ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem, type ListItemSize } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import type { RowTouchableProps } from '@/ui/list/RowTouchable';

export type SelectableRowProps = Omit<RowTouchableProps, 'accessibilityState'> & {
  text?: string;
  /** Shown at the right, before the mark. */
  secondaryText?: string;
  icon?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  /** Shown if there is no `icon`. */
  iconComponent?: ReactNode;
  selected?: boolean;
  size?: ListItemSize;
};

type Props = SelectableRowProps & {
  /** Shows at the right whether the row is selected. */
  mark: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  Touchable?: ComponentType<RowTouchableProps & { children: ReactElement }>;
  Title?: typeof ListTitle;
};

/** A row that the user can select in a list of options. */
export const SelectableRow = ({
  text,
  secondaryText,
  icon,
  iconStyle,
  iconComponent,
  selected = false,
  onPress,
  size,
  disabled,
  testID,
  accessibilityRole,
  mark,
  titleStyle,
  Touchable = ListTouchable,
  Title = ListTitle,
}: Props) => (
  <Touchable
    accessibilityRole={accessibilityRole}
    accessibilityState={accessibilityRole ? { selected, checked: selected } : { selected }}
    disabled={disabled || !onPress}
    onPress={onPress}
    testID={getTestID(testID) ?? getTestID(TEST_ID.SELECTABLE_ITEM.BUTTON, text)}
  >
    <ListItem size={size}>
      <View style={styles.row}>
        {icon ? <Image resizeMode="contain" source={icon} style={[styles.icon, iconStyle]} /> : iconComponent}
        <View style={styles.title}>
          <Title labelStyle={disabled ? styles.disabled : titleStyle}>{text}</Title>
        </View>
        {!!secondaryText && <Title>{secondaryText}</Title>}
        {mark}
      </View>
    </ListItem>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 12 },
  title: { flex: 1 },
  disabled: { opacity: 0.5 },
});

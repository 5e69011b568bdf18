import { type ComponentType, memo, type ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View, type ViewStyle } from 'react-native';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { RowRoleContext } from '@/ui/list/rowRole';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetIcon, type SheetIconProps } from '@/ui/sheets/base/SheetIcon';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetRow } from '@/ui/sheets/base/SheetRow';
import { SheetTitle, type SheetTitleProps } from '@/ui/sheets/base/SheetTitle';

type Props = {
  text: string;
  onPress?: () => void;
  destructive?: boolean;
  disable?: boolean;
  leftIcon?: ImageSourcePropType[];
  rightIcon?: ImageSourcePropType[];
  isSelected?: boolean;
};

type Parts = {
  Item: ComponentType<{ children: ReactNode }>;
  Title: ComponentType<SheetTitleProps>;
  Icon: ComponentType<SheetIconProps>;
  iconsStyle?: ViewStyle;
  lineStyle?: ViewStyle;
};

/** Creates the row of an option menu, for one of the two looks of sheets. */
export const buildActionSheetItem = ({ Item, Title, Icon, iconsStyle, lineStyle }: Parts) =>
  memo(({ text, onPress, destructive, disable, leftIcon, rightIcon, isSelected }: Props) => {
    const drawIcons = (icons?: ImageSourcePropType[]) =>
      Array.isArray(icons) && (
        <View style={[styles.icons, iconsStyle]}>
          {icons.map((icon, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same icon may appear twice.
            <Icon key={index} spaceBetweenIcons destructive={destructive} icon={icon} />
          ))}
        </View>
      );
    const role = {
      accessibilityRole: 'button',
      accessibilityState: { disabled: disable, selected: isSelected },
    } as const;
    return (
      <RowRoleContext value={role}>
        <Touchable
          // If the row were a single element, automated UI tests couldn't find its label.
          accessible={false}
          disabled={disable}
          onPress={onPress}
          {...role}
          {...ariaState(role.accessibilityState)}
          testID={getTestID(TEST_ID.ACTION_SHEET.ITEM, text)}
        >
          <Item>
            <SheetRow>
              {drawIcons(leftIcon)}
              <View style={styles.column}>
                <View style={[styles.line, lineStyle]}>
                  <View style={styles.label}>
                    <Title destructive={destructive} disable={disable} highlight={isSelected}>
                      {text}
                    </Title>
                  </View>
                  {drawIcons(rightIcon)}
                </View>
                <SheetDivider />
              </View>
            </SheetRow>
          </Item>
        </Touchable>
      </RowRoleContext>
    );
  });

export const ActionSheetItem = buildActionSheetItem({
  Item: SheetItem,
  Title: SheetTitle,
  Icon: SheetIcon,
  iconsStyle: { marginRight: 12 },
});

const styles = StyleSheet.create({
  icons: { flexDirection: 'row', justifyContent: 'flex-end' },
  column: { flex: 1, alignSelf: 'stretch' },
  line: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
});

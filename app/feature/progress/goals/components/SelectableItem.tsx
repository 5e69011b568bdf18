import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { selectableItemImages } from '@/ui/list/images';
import { ListItem, type ListItemSize } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  description?: string;
  selected?: boolean;
  selectedIcon?: ImageSourcePropType;
  size?: ListItemSize;
  onPress?: () => void;
};

/** A row for an option that the user can select, with a title and a description. */
export const SelectableItem = ({
  title,
  description,
  selected = false,
  selectedIcon = selectableItemImages.checked,
  size = ListItem.Size.Large,
  onPress,
}: Props) => {
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <ListTouchable
      accessibilityRole="radio"
      accessibilityState={{ selected, checked: selected }}
      disabled={!onPress}
      onPress={onPress}
      testID={getTestID(TEST_ID.MEAL_TRACKING.SELECTABLE_ITEM, title)}
    >
      <ListItem size={size}>
        <View style={styles.row}>
          <View style={styles.texts}>
            <ListTitle>{title}</ListTitle>
            {!!description && (
              <AnimatedLabel numberOfLines={2} style={styles.description}>
                {description}
              </AnimatedLabel>
            )}
          </View>
          {selected && <Image resizeMode="contain" source={selectedIcon} style={[styles.mark, { tintColor }]} />}
        </View>
      </ListItem>
    </ListTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  description: { fontSize: 14, color: colorTable.colors.gray3 },
  mark: { width: 22, height: 22, marginLeft: 12 },
});

import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { findGroupIcon } from '@/feature/community/groups/groupIcons';
import { clientImages } from '@/feature/people/clients/images';
import type { FilterRow } from '@/feature/people/clients/selectors/filterModel';
import { userTagImages } from '@/feature/people/userTags/images';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const icons: Partial<Record<string, ImageSourcePropType>> = { ...clientImages, ...userTagImages };

type Props = {
  text: string;
  type: FilterRow['type'];
  iconType?: string;
  onPress?: () => void;
  /** True if the selected trainer doesn't work at the selected location. */
  isAlert?: boolean;
  selectedName?: string;
};

/** The row of a filter, with its selected value. */
export const ListItemIcon = ({ text, type, iconType = '', onPress, isAlert, selectedName = '' }: Props) => {
  const icon = type === 'group' && iconType !== 'group' ? findGroupIcon(iconType).icon : icons[iconType];
  return (
    <ListTouchable disabled={!onPress} onPress={onPress}>
      <ListItem size={ListItem.Size.Settings}>
        <View style={styles.row}>
          {icon && <Image resizeMode="contain" source={icon} style={styles.icon} />}
          <View style={styles.title}>
            <ListTitle>{text}</ListTitle>
          </View>
          {isAlert && <Image accessibilityLabel="Doesn't fit" source={clientImages.alert} style={styles.alert} />}
          <AnimatedLabel numberOfLines={1} style={styles.name}>
            {selectedName}
          </AnimatedLabel>
          <ListRightArrow />
        </View>
      </ListItem>
    </ListTouchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 12 },
  title: { flexShrink: 0 },
  alert: { width: 20, height: 20, marginLeft: 12 },
  name: {
    flex: 1,
    marginHorizontal: 12,
    color: colorTable.colors.gray3,
    fontSize: 16,
    textAlign: 'right',
  },
});

import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; description?: string; icon?: ImageSourcePropType; onPress?: () => void };

export const HeaderMenuItem = ({ text, description, icon, onPress }: Props) => (
  <ListTouchable onPress={onPress} testID={getTestID(TEST_ID.HEADER_DROPDOWN.MENU_ITEM, text)}>
    <ListItem size={ListItem.Size.Small}>
      <View style={!description && styles.row}>
        {icon && <Image resizeMode="contain" source={icon} style={styles.icon} />}
        <RowLabel numberOfLines={1} style={styles.text}>
          {text}
        </RowLabel>
        {description && <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>}
      </View>
    </ListItem>
  </ListTouchable>
);

const { black, gray10, grayAluminium } = colorTable.colors;
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 16, tintColor: grayAluminium },
  text: { flexShrink: 1, fontSize: 17, color: black },
  description: { fontSize: 11, color: gray10 },
});

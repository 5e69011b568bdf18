import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { picture: ReactElement; title: string; caption?: string; onPress: () => void };

/** A row with the names of the other users in a thread, and a caption such as their number. */
export const PickerRow = ({ picture, title, caption, onPress }: Props) => (
  <ListTouchable onPress={onPress}>
    <ListItem size={ListItem.Size.Medium}>
      <View style={styles.row}>
        {picture}
        <View style={styles.texts}>
          <RowLabel numberOfLines={1} style={styles.title}>
            {title}
          </RowLabel>
          {!!caption && (
            <AnimatedLabel numberOfLines={1} style={styles.caption}>
              {caption}
            </AnimatedLabel>
          )}
        </View>
      </View>
    </ListItem>
  </ListTouchable>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginRight: 48 },
  title: { fontSize: 15, color: dark },
  caption: { fontSize: 11, textTransform: 'capitalize', color: gray3 },
});

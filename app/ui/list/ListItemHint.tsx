import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListItem } from '@/ui/list/ListItem';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A row that explains what the rows around it do. */
export const ListItemHint = ({ text }: { text?: string }) => (
  <ListItem size={ListItem.Size.Dynamic}>
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
  </ListItem>
);

const styles = StyleSheet.create({ text: { marginVertical: 14, fontSize: 15, color: colorTable.colors.gray3 } });

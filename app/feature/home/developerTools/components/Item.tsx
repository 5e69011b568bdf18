import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';

type Props = { title: string; onPress: () => void; destructive?: boolean };

/** A row that opens one part of the app for testing. */
export const Item = ({ title, onPress, destructive = false }: Props) => (
  <>
    <ListTouchable onPress={onPress}>
      <ListItem size={ListItem.Size.Medium}>
        {destructive && <View style={[StyleSheet.absoluteFill, styles.destructive]} />}
        <ListTitle labelStyle={destructive && styles.onRed}>{title}</ListTitle>
      </ListItem>
    </ListTouchable>
    <ListDivider offset={16} />
  </>
);

const { red, white } = colorTable.colors;
const styles = StyleSheet.create({ destructive: { backgroundColor: red }, onRed: { color: white } });

import { StyleSheet, View } from 'react-native';
import { ListDivider } from '@/ui/list/ListDivider';

/** The line between the main trainer and the other threads. */
export const Separator = () => (
  <View style={styles.room}>
    <ListDivider lineHeight={1} offsetHorizontal={16} />
  </View>
);

const styles = StyleSheet.create({ room: { paddingVertical: 6 } });

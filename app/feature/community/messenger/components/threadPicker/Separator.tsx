import { StyleSheet, View } from 'react-native';
import { ListDivider } from '@/ui/list/ListDivider';

/** Between the main trainer and everyone else. */
export const Separator = () => (
  <View style={styles.room}>
    <ListDivider lineHeight={1} offsetHorizontal={16} />
  </View>
);

const styles = StyleSheet.create({ room: { paddingVertical: 6 } });

import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { StyledButton } from '@/ui/buttons/StyledButton';

/** Below a card, as wide as it: what the card is there for. */
export const MessageButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <View style={styles.row}>
    <StyledButton buttonStyle={styles.button} onPress={onPress} text={text} textStyle={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  row: { marginTop: 8 },
  button: { height: 32, paddingVertical: 0, borderRadius: 4 },
  text: { fontSize: 16, color: colorTable.colors.white },
});

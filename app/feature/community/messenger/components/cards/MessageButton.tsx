import { StyleSheet, View } from 'react-native';
import { StyledButton } from '@/ui/buttons/StyledButton';

/** The main button of a card, below the card and as wide. */
export const MessageButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <View style={styles.row}>
    <StyledButton buttonStyle={styles.button} onPress={onPress} text={text} />
  </View>
);

const styles = StyleSheet.create({
  row: { marginTop: 8 },
  button: { height: 44, paddingVertical: 0, borderRadius: 4 },
});

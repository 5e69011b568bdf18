import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { StyledButton } from '@/ui/buttons/StyledButton';

export const StartButton = ({ text, start }: { text: string; start: () => void }) => (
  <StyledButton buttonStyle={styles.button} onPress={start} text={text} textStyle={styles.text} />
);

const { green2, white } = colorTable.colors;

const styles = StyleSheet.create({
  button: { alignSelf: 'center', minWidth: 254, height: 48, backgroundColor: green2 },
  text: { color: white, fontWeight: 'bold' },
});

import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';

type Props = { options: { text: string; isMissing: boolean; onPress: () => void }[] };

/**
 * Shows a link for each value that the exercise doesn't have yet, such as its tags. A press opens the editor for this value.
 */
export const MissingOptions = ({ options }: Props) => {
  const missing = options.filter(({ isMissing }) => isMissing);
  if (!missing.length) return null;
  return (
    <View style={styles.links}>
      {missing.map(({ text, onPress }) => (
        <LinkButton key={text} onPress={onPress} text={text} textStyle={styles.text} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  links: { alignItems: 'flex-start', gap: 20, paddingHorizontal: 16, paddingTop: 20, paddingBottom: 4 },
  text: { fontSize: 16, fontWeight: '500' },
});

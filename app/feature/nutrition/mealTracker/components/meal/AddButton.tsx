import { StyleSheet } from 'react-native';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

type Props = { text: string; onPress: () => void; hide?: boolean };

/** The button to add a meal or a part of it. */
export const AddButton = ({ text, onPress, hide = false }: Props) =>
  hide ? null : (
    <LinkButton
      icon={buttonIcons.addCircle}
      iconStyle={styles.icon}
      linkButtonStyle={styles.button}
      onPress={onPress}
      testID={TEST_ID.MEAL_TRACKER.ADD_MEAL}
      text={text.toUpperCase()}
      textStyle={styles.text}
    />
  );

const styles = StyleSheet.create({
  button: { width: '100%' },
  icon: { width: 16, height: 16, marginRight: 6 },
  text: { paddingVertical: 12, fontWeight: '500' },
});

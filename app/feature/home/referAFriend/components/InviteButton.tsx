import { StyleSheet } from 'react-native';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

export const InviteButton = ({ onShare, text }: { onShare: () => void; text: string }) => (
  <StyledButton
    buttonStyle={styles.button}
    onPress={onShare}
    testID={TEST_ID.REFER_A_FRIEND.INVITE_BUTTON}
    text={text}
  />
);

const styles = StyleSheet.create({ button: { minWidth: 84, minHeight: 40 } });

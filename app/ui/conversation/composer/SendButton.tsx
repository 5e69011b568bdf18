import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { leavesFocus } from '@/ui/buttons/leavesFocus';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedIcon } from '@/ui/conversation/composer/AnimatedIcon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { messengerImages } from '@/ui/video/images';

type Props = {
  onPress: () => void;
  /** Shows a thumbs-up instead of the usual icon, because there is no text to send. */
  showLike: boolean;
  /** True while the thumbs-up is being sent. */
  sendingLike?: boolean;
  disabled?: boolean;
};

/** Sends the text or a thumbs-up. The keyboard stays open for the next message. */
export const SendButton = ({ onPress, showLike, sendingLike = false, disabled = false }: Props) => {
  const { filledThumbsUp, outlinedThumbsUp, sendMessage } = messengerImages;
  const icon = { style: styles.icon };
  return (
    <Touchable
      {...leavesFocus}
      accessibilityLabel={showLike ? 'Send a thumbs-up' : 'Send'}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={styles.button}
      testID={getTestID(TEST_ID.MESSENGER.COMPOSER.SEND)}
    >
      <AnimatedIcon {...icon} show={showLike && !sendingLike} source={outlinedThumbsUp} tintColor={grayAluminium} />
      <AnimatedIcon {...icon} show={showLike && sendingLike} source={filledThumbsUp} />
      <AnimatedIcon {...icon} show={!showLike} source={sendMessage} tintColor={disabled ? grayAluminium : undefined} />
    </Touchable>
  );
};

const { grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  button: { width: 28, height: 28 },
  icon: { position: 'absolute', width: 28, height: 28 },
});

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeptText } from '@/common/workflow/useKeptText';
import { strings } from '@/core/strings/strings';
import { draftKey } from '@/feature/community/comments/keys';
import { ComposerFrame } from '@/ui/conversation/composer/ComposerFrame';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { SendButton } from '@/ui/conversation/composer/SendButton';

const LIKE = '👍';
/**
 * How long the button ignores taps after a text was sent, in milliseconds. The send button turns into a thumbs-up, which the
 * second tap of a double tap would send.
 */
const DOUBLE_TAP = 300;

const isBlank = (text: string) => !text.trim();

type Props = {
  /**
   * The key of the list of comments. The unsent text is stored under this key, so that it survives closing the screen and a
   * restart.
   */
  list: string;
  onSend: (text: string) => void;
};

/** The text field for comments. Without a text, the button sends a thumbs-up. */
export const CommentComposer = ({ list, onSend }: Props) => {
  const { readText, keepText } = useKeptText(draftKey(list));
  const input = useRef<ComposerInputHandle>(null);
  const [showLike, setShowLike] = useState(true);
  const sentAt = useRef(0);
  const write = (text: string) => {
    keepText(text);
    setShowLike(isBlank(text));
  };
  const resume = useEffectEvent(() => {
    input.current?.setInputValue(readText());
    setShowLike(isBlank(readText()));
  });
  useEffect(() => resume(), []);

  const send = async () => {
    const text = (await input.current?.takeInputValue()) ?? '';
    if (isBlank(text) && Date.now() - sentAt.current < DOUBLE_TAP) return;
    sentAt.current = Date.now();
    write('');
    onSend(isBlank(text) ? LIKE : text);
  };
  return (
    <ComposerFrame>
      <ComposerInput onChange={write} placeholder={strings.messenger.typeComment} ref={input} />
      <View style={styles.button}>
        <SendButton onPress={send} showLike={showLike} />
      </View>
    </ComposerFrame>
  );
};

const styles = StyleSheet.create({ button: { alignItems: 'flex-end' } });

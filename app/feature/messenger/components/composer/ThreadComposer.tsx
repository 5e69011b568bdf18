import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { postTextMessage } from '@/feature/messenger/actions/sending';
import { sendThreadTyping } from '@/feature/messenger/actions/threads';
import { Typing } from '@/feature/messenger/components/composer/Typing';
import { isEmptyString } from '@/feature/messenger/messengerHelpers';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { SendButton } from '@/ui/conversation/composer/SendButton';

const LIKE = '👍';

/** Where a thread is written to. */
export const ThreadComposer = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const input = useRef<ComposerInputHandle>(null);
  const [isEmpty, setEmpty] = useState(true);
  const change = (text: string) => {
    setEmpty(isEmptyString(text));
    if (text) dispatch(sendThreadTyping(threadId));
  };
  const send = async () => {
    const text = isEmpty ? LIKE : ((await input.current?.takeInputValue()) ?? '').trim();
    setEmpty(true);
    // A second press finds the field empty already.
    if (text) dispatch(postTextMessage(threadId, text));
  };
  return (
    <View>
      <Typing threadId={threadId} />
      <View style={styles.composer}>
        <ComposerInput onChange={change} ref={input} />
        <View style={styles.buttons}>
          <SendButton onPress={send} showLike={isEmpty} />
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  composer: {
    gap: 6,
    padding: 16,
    paddingTop: 12,
    borderTopWidth: 1,
    borderColor: colorTable.colors.listSeparatorColor,
  },
  buttons: { alignItems: 'flex-end' },
});

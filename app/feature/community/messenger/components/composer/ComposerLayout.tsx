/*
 * Joins the text field, the mention list, the buttons and the voice recorder into one composer.
 * `ComposerLayout` only sets up the voice message store, and `Layout` has to be inside that
 * provider because it reads the recorder's state. Typed text goes to the mentions first and then
 * to the owner's `onChange`, and sending closes the mention list before it calls the owner's
 * `onPress`. The owner supplies the `input` ref, which the mentions and the text field share.
 */
import { type ComponentProps, type ReactNode, type RefObject, useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ComposerButtons,
  type ComposerButtonsProps,
} from '@/feature/community/messenger/components/composer/ComposerButtons';
import { MentionPicker } from '@/feature/community/messenger/components/composer/mentions/MentionPicker';
import { useMentions } from '@/feature/community/messenger/components/composer/mentions/useMentions';
import { InputText } from '@/feature/community/messenger/components/text/TextWithMention';
import { useVoiceMessageCotroller } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { VoiceMessageInput } from '@/feature/community/messenger/components/voice/VoiceMessageInput';
import { VoiceMessageStoreProvider } from '@/feature/community/messenger/components/voice/VoiceMessageStoreProvider';
import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { ComposerFrame } from '@/ui/conversation/composer/ComposerFrame';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';

type Props = ComposerButtonsProps & {
  /**
   * `children` is left out because `ComposerLayout` itself puts `Layout` into the provider.
   */
  voice: Omit<ComponentProps<typeof VoiceMessageStoreProvider>, 'children'>;
  input: RefObject<ComposerInputHandle | null>;
  onChange: (text: string) => void;
  /** Shown above the text field. */
  children?: ReactNode;
};

const Layout = ({ input, onChange, onPress, children, ...buttons }: Omit<Props, 'voice'>) => {
  // Both values stay in `buttons` as well, since `ComposerButtons` needs them too.
  const { threadId, editMode } = buttons;
  const { hideReactionPopUp } = useContext(ReactionPopUpContext);
  const { follow, followOpened, onMentionButtonClick, picker } = useMentions(threadId, input);
  /** The position of the composer's upper edge. The list of mentions covers the messages and ends there. */
  const [top, setTop] = useState(0);
  // `ComposerButtons` computes the same condition. Keep the two in step, or the recorder's input
  // could appear without its buttons, or the other way round.
  const isVoice = useGetVoiceMessageStore(({ showControls }) => showControls) && !editMode;
  const { interrupt } = useVoiceMessageCotroller();
  // Interrupts a voice recording when the user begins to edit a message. The recording comes back after the edit.
  useEffect(() => {
    // This also runs on mount if the composer starts in edit mode, and again if `interrupt`
    // changes during an edit.
    if (editMode) interrupt();
  }, [editMode, interrupt]);
  return (
    <>
      {threadId !== undefined && (
        <View pointerEvents="box-none" style={[styles.mentions, { height: top }]}>
          <MentionPicker {...picker} threadId={threadId} />
        </View>
      )}
      <View onLayout={({ nativeEvent: { layout } }) => setTop(layout.y)}>
        {children}
        <ComposerFrame>
          <ComposerInput
            onChange={(text) => {
              // Typing calls `follow`, while a cursor movement alone calls `followOpened` and
              // doesn't reach the owner's `onChange`.
              follow();
              onChange(text);
            }}
            onCursorMove={followOpened}
            onFocus={hideReactionPopUp}
            ref={input}
            renderContent={(text) => <InputText message={text} threadId={threadId} />}
          >
            {isVoice && <VoiceMessageInput />}
          </ComposerInput>
          <ComposerButtons
            {...buttons}
            onMentionButtonClick={onMentionButtonClick}
            onPress={() => {
              // Without this, a list of mentions that is open at the time of the press would be
              // left to cover the messages.
              picker.close();
              onPress();
            }}
          />
        </ComposerFrame>
      </View>
    </>
  );
};

/**
 * The layout of every composer: the text field with mentions, the buttons for attachments, and the voice recorder. Render it
 * below the messages, in the same view.
 */
export const ComposerLayout = ({ voice, ...props }: Props) => (
  <VoiceMessageStoreProvider {...voice}>
    <Layout {...props} />
  </VoiceMessageStoreProvider>
);

/**
 * The overlay starts at the top of the parent view, and `layout.y` is measured from there too.
 * With a `y` of 600, it covers 0 to 600 and ends at the composer. This holds only while both are
 * children of the same view.
 */
const styles = StyleSheet.create({ mentions: { position: 'absolute', top: 0, right: 0, left: 0 } });

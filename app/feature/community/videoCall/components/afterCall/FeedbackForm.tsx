/*
 * Collects the text that goes with a low rating and hands it to the parent, which does the
 * sending. The text and the error flag live here, so they are lost when the form unmounts. Whether
 * something is written decides two things: if the form can be submitted, and if leaving the call
 * has to go through the check for unsaved text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { LobbyMessage } from '@/feature/community/videoCall/components/afterCall/LobbyMessage';
import { LOBBY_STATE } from '@/feature/community/videoCall/types';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { AlertLabel } from '@/ui/text/AlertLabel';

const { placeholder, error, button } = strings.videoCall.lobby.ratingFeedback;

/** Asks for the reason for a low rating. */
export const FeedbackForm = ({ onSubmit }: { onSubmit: (feedback: string) => void }) => {
  const [text, setText] = useState('');
  const [hasError, setError] = useState(false);
  const { exitVideoCall } = useVideoRoom();
  // Spaces and line breaks alone count as empty. For example, "  " shows the error on submit,
  // while " too short " is submitted as "too short".
  const isWritten = text.trim() !== '';
  const leaveFor = useUnsaved(() => isWritten);
  useWayOut(() => leaveFor(exitVideoCall), isWritten);
  const submit = () => (isWritten ? onSubmit(text.trim()) : setError(true));
  return (
    <LobbyMessage state={LOBBY_STATE.RATING_FEEDBACK}>
      <View style={styles.box}>
        <StyledTextInput
          accessibilityLabel={placeholder}
          multiline
          onChangeText={(next) => {
            setText(next);
            // Typing removes the error at once; the text is only checked again on the next submit.
            setError(false);
          }}
          placeholder={placeholder}
          style={styles.input}
          value={text}
        />
      </View>
      {hasError && <AlertLabel style={styles.error}>{error}</AlertLabel>}
      <PrimaryButton onPress={submit} text={button} />
    </LobbyMessage>
  );
};

const styles = StyleSheet.create({
  box: { alignSelf: 'stretch', borderRadius: 12, backgroundColor: colors.white },
  input: { minHeight: 140, padding: 16, textAlignVertical: 'top' },
  error: { textAlign: 'center', color: colors.red[400] },
});

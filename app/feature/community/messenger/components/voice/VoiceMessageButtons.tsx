import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { Discard } from '@/feature/community/messenger/components/voice/buttons/Discard';
import { Guide } from '@/feature/community/messenger/components/voice/buttons/Guide';
import { Player } from '@/feature/community/messenger/components/voice/buttons/Player';
import { RecordButton } from '@/feature/community/messenger/components/voice/buttons/RecordButton';
import { Send } from '@/feature/community/messenger/components/voice/buttons/Send';
import { Timer } from '@/feature/community/messenger/components/voice/buttons/Timer';
import { useGetVoiceMessageStore } from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { showVoiceMessages } from '@/feature/community/messenger/selectors/voice';
import { holdRestart } from '@/platform/restart/holdRestart';

/** The record button, and all controls for a voice message. During a recording, they take the whole row. */
export const VoiceMessageButtons = ({ threadId }: { threadId?: number }) => {
  const isOffered = useAppSelector(showVoiceMessages(threadId));
  const showControls = useGetVoiceMessageStore((store) => store.showControls);
  // The app must not restart during a recording, because the recording would be lost.
  useEffect(() => (showControls ? holdRestart() : undefined), [showControls]);
  if (!isOffered) return null;
  return (
    <View style={[styles.row, showControls ? styles.whole : styles.beside]}>
      <Discard />
      <Timer />
      <Player />
      <RecordButton threadId={threadId} />
      <Send threadId={threadId} />
      <Guide />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  // The larger buttons must not make the row higher.
  whole: { flex: 1, height: 38, marginVertical: -5 },
  beside: { marginLeft: 26 },
});

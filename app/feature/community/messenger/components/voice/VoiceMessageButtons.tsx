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

/** The button that records, and all that a voice message needs while it is made: they have the whole row then. */
export const VoiceMessageButtons = ({ threadId }: { threadId?: number }) => {
  const isOffered = useAppSelector(showVoiceMessages(threadId));
  const showControls = useGetVoiceMessageStore((store) => store.showControls);
  // Nothing brings back what is being spoken, nor leads back to what was.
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
  // The larger buttons take no more room than the usual ones.
  whole: { flex: 1, height: 38, marginVertical: -5 },
  beside: { marginLeft: 26 },
});

import { Pressable, StyleSheet } from 'react-native';
import { getUsernameFromAppointment } from '@/feature/community/videoCall/components/grid/people';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import { useVideoCallAppointment } from '@/feature/community/videoCall/videoRoomContext';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';

const texts = videoCallTexts.generalText;
/** A class may have many participants, so only the first ones are named. */
const MAX_NAMES = 3;

/** Shown to the organizer while they are alone in the call. Names the participants who haven't joined yet. */
export const AwaitedParticipants = ({ onPress }: { onPress: () => void }) => {
  const appointment = useVideoCallAppointment();
  const awaited = appointment?.attendents ?? [];
  const names = awaited.map(({ userID }) => getUsernameFromAppointment(userID, appointment)).filter(Boolean);
  const rest = names.length - MAX_NAMES;
  const listed = names.slice(0, MAX_NAMES).join(', ') + (rest > 0 ? texts.more(rest) : '');
  return (
    <Pressable accessible={false} onPress={onPress} style={styles.page} tabIndex={-1}>
      <InfoBlock text={texts.showControls} title={texts.waitForOthers(listed || texts.others)} {...onDark}>
        {awaited.length === 1 && (
          <ProfilePicture profileIconUrl={awaited[0].profileIconUrl} size={ProfilePicture.Size.Large} />
        )}
      </InfoBlock>
    </Pressable>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 }, title: { color: 'white' }, text: { color: 'white' } });
const onDark = { titleStyles: styles.title, textStyles: styles.text };

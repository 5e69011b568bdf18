import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AudioOutputPicker } from '@/feature/community/videoCall/components/audioOutput/AudioOutputPicker';
import { IOSAudioPicker } from '@/feature/community/videoCall/components/audioOutput/IOSAudioPicker';
import { CloseCall } from '@/feature/community/videoCall/components/CloseCall';
import { ControlButtonsContainer } from '@/feature/community/videoCall/components/controls/ControlButtonsContainer';
import { Overlay } from '@/feature/community/videoCall/components/controls/Overlay';
import { JoinButton } from '@/feature/community/videoCall/components/lobby/JoinButton';
import { useEnableJoin } from '@/feature/community/videoCall/components/lobby/useEnableJoin';
import { WaitForRoomToStart } from '@/feature/community/videoCall/components/lobby/WaitForRoomToStart';
import { LocalParticipantView } from '@/feature/community/videoCall/components/room/LocalParticipantView';
import { VideoCallLoader } from '@/feature/community/videoCall/components/VideoCallLoader';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import { RoomState } from '@/feature/community/videoCall/types';
import { useRoomState, useVideoCallAppointment, useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { getAppointmentTypeText } from '@/feature/schedule/appointments/dates';
import { system } from '@/platform/system/system';
import { PrimaryContainer } from '@/ui/buttons/PrimaryContainer';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { Header } from '@/ui/navbar/Header';
import { useOrientation } from '@/ui/screen/orientation';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const { APPT_TYPE_NAME, APPT_TYPE_TIME } = TEST_ID.VIDEO_CALL.PREVIEW_LOBBY;
const loadingStates: RoomState[] = [RoomState.GettingRoomToken, RoomState.Connecting];

/** Shows the user's own video until they can join the room. */
export const PreviewLobby = () => {
  const [roomState] = useRoomState();
  const { setupPreview, connectToRoom } = useVideoRoom();
  const appointment = useVideoCallAppointment();
  const isTrainer = useAppSelector(User.isTrainer);
  const canJoin = useEnableJoin();
  const { h5, sp, cp } = useTypographyVariants();
  const isLandscape = useOrientation() === 'LANDSCAPE';
  const isLoading = loadingStates.includes(roomState);
  const isShown = isLoading || roomState === RoomState.Preview;
  const needsPreview = isShown && roomState !== RoomState.Connecting;
  useEffect(() => {
    if (needsPreview) setupPreview();
  }, [needsPreview, setupPreview]);
  if (!isShown) return null;

  return (
    <View style={StyleSheet.absoluteFill}>
      <LocalParticipantView fullscreen />
      <View style={StyleSheet.absoluteFill}>
        <View style={styles.upper}>
          <Header
            headerLeft={!isLoading && <CloseCall />}
            headerRight={system.isAndroid ? <AudioOutputPicker /> : <IOSAudioPicker />}
            headerTransparent
            hideCenter
            statusBarColor={colorTable.colors.dark3}
          />
          <ControlButtonsContainer />
        </View>
        <View style={{ flex: isLandscape ? 2 : 1 }}>
          <Overlay style={styles.panel}>
            <View style={styles.about}>
              <AnimatedLabel style={styles.name} testID={APPT_TYPE_NAME} variant={h5}>
                {appointment?.appointmentType?.name ?? ''}
              </AnimatedLabel>
              {appointment && (
                <AnimatedLabel style={styles.text} testID={APPT_TYPE_TIME} variant={sp}>
                  {getAppointmentTypeText(appointment, false)}
                </AnimatedLabel>
              )}
              {!isTrainer && (
                <AnimatedLabel style={styles.text} variant={cp}>
                  {videoCallTexts.generalText.featureRecommendation}
                </AnimatedLabel>
              )}
              <PrimaryContainer>
                {isTrainer || canJoin ? (
                  <JoinButton disabled={!canJoin} onPress={() => connectToRoom()} />
                ) : (
                  <WaitForRoomToStart />
                )}
              </PrimaryContainer>
            </View>
          </Overlay>
        </View>
      </View>
      <VideoCallLoader inProgress={isLoading} />
      {/* Lets the user leave if the room doesn't respond. */}
      {isLoading && <Header headerLeft={<CloseCall />} headerTransparent hideCenter />}
    </View>
  );
};

const styles = StyleSheet.create({
  upper: { flex: 2 },
  panel: { justifyContent: 'center' },
  about: { alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  name: { fontSize: 21, fontWeight: 'bold', textAlign: 'center', color: colors.white },
  text: { fontSize: 15, textAlign: 'center', color: colors.white },
});

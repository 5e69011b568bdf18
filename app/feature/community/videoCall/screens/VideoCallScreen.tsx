import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { cleanUpVideoRoom, joinVideoCall, setAppointmentID } from '@/feature/community/videoCall/actions';
import { AfterCallView } from '@/feature/community/videoCall/components/afterCall/AfterCallView';
import { PermissionDenied } from '@/feature/community/videoCall/components/afterCall/PermissionDenied';
import { useCallSound } from '@/feature/community/videoCall/components/audioOutput/useCallSound';
import { PermissionScreen } from '@/feature/community/videoCall/components/lobby/PermissionScreen';
import { PreviewLobby } from '@/feature/community/videoCall/components/lobby/PreviewLobby';
import { usePermissions } from '@/feature/community/videoCall/components/lobby/usePermissions';
import { VideoRoom } from '@/feature/community/videoCall/components/room/VideoRoom';
import { VideoRoomProvider } from '@/feature/community/videoCall/components/room/VideoRoomProvider';
import { getVideoCall, isCallOver } from '@/feature/community/videoCall/selectors';
import { defaultTwilioSetting, VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { RESULTS } from '@/platform/permissions/types';
import { showProgressAlert } from '@/ui/dialogs/alertDialogs';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { useTurningScreen } from '@/ui/video/playback';

const Views = () => {
  const isOver = useAppSelector(isCallOver);
  useCallSound();
  // Keeps the screen on, because users don't touch it while they wait for the trainer or exercise in front of the camera.
  useEffect(() => (isOver ? undefined : keepAwake()), [isOver]);
  return (
    <>
      <PreviewLobby />
      <VideoRoom />
      {isOver && <AfterCallView />}
    </>
  );
};

/** A single call, from the lobby to the rating. Unmounting it turns off the camera and closes the connection. */
const Call = ({ onExit }: { onExit: () => void }) => {
  const context = useCreateContextValue({ ...defaultTwilioSetting, exitVideoCall: onExit });
  const { permissionStatus, isRefused, askAgain } = usePermissions();
  return (
    <VideoRoomContext value={context}>
      {permissionStatus === RESULTS.GRANTED ? (
        <>
          <VideoRoomProvider onContextChange={(change) => context.setValue((latest) => ({ ...latest, ...change }))} />
          <Views />
        </>
      ) : (
        <PermissionScreen permissionStatus={permissionStatus} />
      )}
      {isRefused && <PermissionDenied askAgain={askAgain} />}
    </VideoRoomContext>
  );
};

export const VideoCallScreen = ({ route }: ScreenProps<'VideoCall'>) => {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isSignedIn = useAppSelector(User.isSignedIn);
  const { appointmentID } = useAppSelector(getVideoCall);
  const [hasLeft, setLeft] = useState(false);
  // When the time of the call is up, its appointment is removed from the store. The old id is kept here, so that the user can
  // still rate the call.
  const [opened, setOpened] = useState(appointmentID);
  if (appointmentID && appointmentID !== opened) setOpened(appointmentID);
  useTurningScreen();

  const joinAgain = useEffectEvent(() => {
    if (appointmentID) return;
    dispatch(setAppointmentID(route.params.appointmentID));
    dispatch(joinVideoCall(route.params.appointmentID));
  });
  // After a restart of the app, this screen opens again without a call. So join the call again.
  useEffect(() => joinAgain(), []);

  // Turns the camera off as soon as the screen starts to close, however the user leaves it.
  const forgetCall = useEffectEvent(() => {
    setLeft(true);
    dispatch(cleanUpVideoRoom());
  });
  useEffect(() => navigation.addListener('beforeRemove', () => forgetCall()), [navigation]);
  // Asks before the user leaves a running call, also while another screen is in front.
  const isOver = useAppSelector(isCallOver);
  useUnsaved(() => !hasLeft && !isOver, { ask: showProgressAlert });
  const exitVideoCall = () => {
    if (!hasLeft) dispatch(navigateBack());
  };
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <BackHardwareHandler
        onBack={() => {
          exitVideoCall();
          return true;
        }}
      />
      {isSignedIn && !hasLeft && <Call key={opened} onExit={exitVideoCall} />}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.gray8 } });

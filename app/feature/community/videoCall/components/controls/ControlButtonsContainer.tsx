/*
 * Connects the call's buttons to the room context. Each button gets the current state of the
 * camera or microphone and asks the room for the opposite, so the context stays the only owner of
 * that state and the buttons change once it does. Hanging up is only offered while the room is
 * connected, and muting everybody also requires that the user is a trainer.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { ControlButton } from '@/feature/community/videoCall/components/controls/ControlButton';
import { videoCallImages as images } from '@/feature/community/videoCall/images';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import { DataTrackType, RoomState } from '@/feature/community/videoCall/types';
import { useRoomState, useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { AUDIO, END, FLIP, VIDEO } = TEST_ID.VIDEO_CALL.CONTROLS;

type ButtonProps = { onPress: () => void };
/**
 * `enabled` tells whether the camera or the microphone is on now, not whether the button can be
 * pressed.
 */
type SwitchProps = ButtonProps & { enabled: boolean };
/**
 * Selects the picture and the test ID by the current state.
 */
const nameOf = (enabled: boolean) => (enabled ? 'on' : 'off');

/** While the camera is off, the user can't switch between the front and the back camera. */
const CameraFlipButton = ({ enabled, onPress }: SwitchProps) => (
  <ControlButton
    disabled={!enabled}
    icon={icons.farCameraRotate}
    imageUrl={images.flip.on}
    label="Switch camera"
    onPress={onPress}
    testID={getTestID(FLIP)}
  />
);

/**
 * The icon shows the current state, but the label names what a press will do: a microphone that is
 * on shows the plain icon and is labelled "Mute microphone".
 */
const MicrophoneMuteButton = ({ enabled, onPress }: SwitchProps) => (
  <ControlButton
    icon={enabled ? icons.farMicrophone : icons.farMicrophoneSlash}
    iconTransform={enabled ? 'shrink-2' : undefined}
    imageUrl={images.audio[nameOf(enabled)]}
    label={enabled ? 'Mute microphone' : 'Unmute microphone'}
    onPress={onPress}
    testID={getTestID(AUDIO, nameOf(enabled))}
  />
);

/**
 * Follows the same rule as the microphone button. Turning the camera off also disables the flip
 * button, since both get `enableLocalVideo`.
 */
const VideoToggleButton = ({ enabled, onPress }: SwitchProps) => (
  <ControlButton
    icon={enabled ? icons.farVideo : icons.farVideoSlash}
    iconTransform={enabled ? 'shrink-1' : undefined}
    imageUrl={images.video[nameOf(enabled)]}
    label={enabled ? 'Turn camera off' : 'Turn camera on'}
    onPress={onPress}
    testID={getTestID(VIDEO, nameOf(enabled))}
  />
);

/**
 * Has a single picture and no on/off state, because it's only rendered during a connected call.
 */
const DisconnectButton = ({ onPress }: ButtonProps) => (
  <ControlButton
    icon={icons.farPhoneHangup}
    iconColor={colors.red[600]}
    imageUrl={images.end.on}
    label="Hang up"
    onPress={onPress}
    testID={getTestID(END)}
  />
);

/** The buttons for the camera and the microphone, in the lobby and in the call. */
export const ControlButtonsContainer = () => {
  const [roomState] = useRoomState();
  const isTrainer = useAppSelector(User.isTrainer);
  // `disconnectFromRoom` accepts a reason, which the countdown passes when the time is up. Hanging
  // up calls it without arguments through an arrow function, so nothing from the press can be
  // taken for a reason.
  const { enableLocalAudio, enableLocalVideo, ...room } = useVideoRoom();
  const isConnected = roomState === RoomState.Connected;
  return (
    <View style={styles.area}>
      <View style={styles.row}>
        <CameraFlipButton enabled={enableLocalVideo} onPress={room.flipCamera} />
        <MicrophoneMuteButton enabled={enableLocalAudio} onPress={() => room.onSetLocalAudio(!enableLocalAudio)} />
        <VideoToggleButton enabled={enableLocalVideo} onPress={() => room.onSetLocalVideo(!enableLocalVideo)} />
        {isConnected && <DisconnectButton onPress={() => room.disconnectFromRoom()} />}
      </View>
      {isConnected && isTrainer && (
        <View style={styles.muteAll}>
          <StyledButton
            buttonStyle={styles.muteAllButton}
            onPress={() => room.sendDataTrack(DataTrackType.muteAll)}
            text={videoCallTexts.buttonText.muteAll}
            textStyle={styles.muteAllText}
          />
        </View>
      )}
    </View>
  );
};

/**
 * The button for muting everybody is positioned absolutely, so the row of controls stays centred
 * whether or not it's shown.
 */
const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row' },
  muteAll: { position: 'absolute', bottom: 32 },
  muteAllButton: { backgroundColor: colorTable.colors.gray15 },
  muteAllText: { color: colors.white },
});

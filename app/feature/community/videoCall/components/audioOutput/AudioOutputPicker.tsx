/*
 * Lists the audio outputs in an action sheet and routes the call's sound to the chosen one. After
 * the request for the Bluetooth permission, an effect starts to listen for device changes, loads
 * the devices, applies the earlier choice or the default, and activates the audio. The choice is
 * also kept in the room context, so it survives this component and can be applied again when the
 * call connects. Unmounting stops the listener and deactivates the audio.
 */
import { useContext, useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { strings } from '@/core/strings/strings';
import { videoCallImages } from '@/feature/community/videoCall/images';
import { VideoRoomContext } from '@/feature/community/videoCall/videoRoomContext';
import { audioOutput } from '@/platform/audioOutput/audioOutput';
import { DEVICE_TYPE, type DeviceType, EVENTS, type OutputDevice } from '@/platform/audioOutput/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const keys = {
  BUILD_IN_SPEAKER: 'speaker',
  BUILD_IN_EARPIECE: 'earpiece',
  WIRED_HEADPHONES: 'headphone',
  BLUETOOTH_HEADPHONES: 'bluetooth',
} as const;
/**
 * No device yet, or a type without an entry above, falls back to the speaker's picture.
 */
const keyOf = (type?: DeviceType) => (type && keys[type]) ?? 'speaker';

/** The earpiece is left out, because nobody holds a video call to the ear. */
const filterAvailableDevices = (devices: OutputDevice[]) =>
  devices.filter(({ deviceType }) => deviceType !== DEVICE_TYPE.BUILD_IN_EARPIECE);
/**
 * Keeps the first device of each type: a speaker and two Bluetooth headsets become the speaker and
 * the first headset.
 */
const onePerType = (devices: OutputDevice[]) =>
  devices.filter((one, index) => devices.findIndex(({ deviceType }) => deviceType === one.deviceType) === index);

/** Selects the audio output of the call on Android. */
export const AudioOutputPicker = () => {
  const { allowTotalRedesign } = useFeatureFlags();
  const showActionSheet = useActionSheet();
  const { getValue, setValue } = useContext(VideoRoomContext);
  const [selectedDevice, setSelectedDevice] = useState<OutputDevice>();
  const [devices, setDevices] = useState<OutputDevice[]>([]);

  useEffect(() => {
    // Turns false on unmount. The steps below finish at unknown times, so they check it before
    // they touch the state or the audio.
    let isThere = true;
    let subscription: { remove: () => void } | undefined;
    const begin = async () => {
      // The answer to the permission request may come after the unmount. Starting then would leave
      // a listener that nobody removes.
      if (!isThere) return;
      audioOutput.setupAudioChangeListener();
      subscription = audioOutput.addListener(EVENTS.AUDIO_DEVICE_CHANGE, (change) => {
        setDevices(filterAvailableDevices(change.audioDevices));
        // A change without a selected device keeps the previous selection.
        if (change.selectedDevice) setSelectedDevice(change.selectedDevice);
      });
      // Not awaited, so a slow list doesn't delay the selection below. If loading fails, the list
      // is empty.
      audioOutput
        .getOutputDevices()
        .catch(() => [])
        .then((all) => isThere && setDevices(filterAvailableDevices(all)));
      const selected = await audioOutput.getSelectedAudioDevice();
      // Without this check, an unmount during the wait would be followed by `activate`, and the
      // audio would stay on after the cleanup had turned it off.
      if (!isThere) return;
      setSelectedDevice(selected);
      // Read from the context at this moment rather than from a render, so the effect doesn't run
      // again when the user picks another device.
      const { outputDevice } = getValue();
      if (outputDevice) audioOutput.setDevice(outputDevice);
      else audioOutput.setDefaultDevice();
      audioOutput.activate();
    };
    devicePermissions.requestMultiple([devicePermissions.PERMISSION_LIST.BLUETOOTH], begin);
    return () => {
      isThere = false;
      subscription?.remove();
      audioOutput.deactivate();
    };
  }, [getValue]);

  // Rebuilt on each render, so the sheet offers the latest devices. Devices are identified by
  // their product name, both here and in the context.
  const openDeviceSelectior = buildActionSheet(
    [
      ...onePerType(devices).map(({ productName, deviceType }) => ({
        option: productName,
        leftIcon: [videoCallImages.routing[keyOf(deviceType)]],
        action: () => {
          // Remembers the name for `useCallSound`, which applies it once the room is connected.
          setValue((latest) => ({ ...latest, outputDevice: productName }));
          audioOutput.setDevice(productName);
          audioOutput.activate();
        },
      })),
      { option: strings.moreMenu.cancel },
    ],
    showActionSheet,
    '',
    selectedDevice?.productName,
  );

  return (
    <Touchable
      accessibilityLabel={`Audio output: ${strings.videoCall.audioPicker[selectedDevice?.deviceType ?? DEVICE_TYPE.BUILD_IN_SPEAKER]}`}
      activeOpacity={0.8}
      onPress={openDeviceSelectior}
      style={allowTotalRedesign && styles.icon}
      testID={getTestID(TEST_ID.VIDEO_CALL.AUDIO_PICKER)}
    >
      {allowTotalRedesign ? (
        <Icon color={colors.white} icon={icons.farVolume} iconSize={IconSize.Large} />
      ) : (
        <Image
          resizeMode="contain"
          source={videoCallImages.output[keyOf(selectedDevice?.deviceType)]}
          style={styles.image}
        />
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({ icon: { paddingHorizontal: 12 }, image: { width: 64, height: 32 } });

import { DeviceEventEmitter } from 'react-native';
import InCallManager from 'react-native-incall-manager';
import { audioSession } from '@/platform/audioSession/audioSession';
import { system } from '@/platform/system/system';
import { type AudioDeviceChange, type AudioOutput, DEVICE_TYPE, type OutputDevice } from './types';

/** The output devices by their names in the library. */
const devices: Record<string, OutputDevice> = {
  SPEAKER_PHONE: { deviceType: DEVICE_TYPE.BUILD_IN_SPEAKER, productName: 'Speaker' },
  EARPIECE: { deviceType: DEVICE_TYPE.BUILD_IN_EARPIECE, productName: 'Earpiece' },
  WIRED_HEADSET: { deviceType: DEVICE_TYPE.WIRED_HEADPHONES, productName: 'Headphones' },
  BLUETOOTH: { deviceType: DEVICE_TYPE.BLUETOOTH_HEADPHONES, productName: 'Bluetooth' },
};
const routeOf = (productName: string) => Object.keys(devices).find((name) => devices[name].productName === productName);

type DevicesEvent = { availableAudioDeviceList?: string; selectedAudioDevice?: string };
const read = ({ availableAudioDeviceList = '[]', selectedAudioDevice = '' }: DevicesEvent): AudioDeviceChange => ({
  audioDevices: (JSON.parse(availableAudioDeviceList) as string[]).flatMap((name) => devices[name] ?? []),
  selectedDevice: devices[selectedAudioDevice],
});

let latest: AudioDeviceChange = { audioDevices: [] };
const listeners = new Set<(change: AudioDeviceChange) => void>();
let isWatching = false;
let release: (() => void) | undefined;
/** The selected device. It's kept here because the library forgets the selection when a call begins. */
let chosen: string | undefined;

const route = () => {
  if (release && system.isAndroid && chosen) InCallManager.chooseAudioRoute(chosen).catch(() => undefined);
};

export const audioOutput: AudioOutput = {
  setupAudioChangeListener() {
    if (isWatching) return;
    isWatching = true;
    DeviceEventEmitter.addListener('onAudioDeviceChanged', (event: DevicesEvent) => {
      latest = read(event);
      for (const listener of listeners) listener(latest);
    });
  },
  addListener(_event, handler) {
    listeners.add(handler);
    return { remove: () => void listeners.delete(handler) };
  },
  getOutputDevices: async () => latest.audioDevices,
  getSelectedAudioDevice: async () => latest.selectedDevice,
  setDefaultDevice() {
    chosen = undefined;
  },
  setDevice(productName) {
    chosen = routeOf(productName);
    route();
  },
  activate() {
    if (!release) {
      // Claims the phone's audio for the whole call. Otherwise, the end of any other sound of the app would turn off
      // the audio, and the call would be silent.
      release = audioSession.claim('stop', 'call');
      // Only Android needs this: on iPhones, the library for video calls prepares the phone's audio itself.
      if (system.isAndroid) InCallManager.start({ media: 'video' });
    }
    route();
  },
  deactivate() {
    if (!release) return;
    if (system.isAndroid) InCallManager.stop();
    release();
    release = undefined;
  },
};

export const DEVICE_TYPE = {
  BUILD_IN_SPEAKER: 'BUILD_IN_SPEAKER',
  BUILD_IN_EARPIECE: 'BUILD_IN_EARPIECE',
  WIRED_HEADPHONES: 'WIRED_HEADPHONES',
  BLUETOOTH_HEADPHONES: 'BLUETOOTH_HEADPHONES',
} as const;
export type DeviceType = (typeof DEVICE_TYPE)[keyof typeof DEVICE_TYPE];

/** An audio output for calls. A device is selected by its `productName`. */
export type OutputDevice = { deviceType: DeviceType; productName: string };

export const EVENTS = { AUDIO_DEVICE_CHANGE: 'AUDIO_DEVICE_CHANGE' } as const;

/** `selectedDevice` is missing when only the list has changed. */
export type AudioDeviceChange = { selectedDevice?: OutputDevice; audioDevices: OutputDevice[] };

export type AudioOutput = {
  setupAudioChangeListener: () => void;
  addListener: (
    event: typeof EVENTS.AUDIO_DEVICE_CHANGE,
    handler: (change: AudioDeviceChange) => void,
  ) => { remove: () => void };
  getOutputDevices: () => Promise<OutputDevice[]>;
  getSelectedAudioDevice: () => Promise<OutputDevice | undefined>;
  setDefaultDevice: () => void;
  setDevice: (productName: string) => void;
  /** `activate` prepares the phone's audio for a call, and `deactivate` releases it after the call. */
  activate: () => void;
  deactivate: () => void;
};

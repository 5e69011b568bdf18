import { sandbox } from '@/platform/sandbox/sandbox';
import { type AudioDeviceChange, type AudioOutput, DEVICE_TYPE, type OutputDevice } from './types';

const speaker: OutputDevice = { deviceType: DEVICE_TYPE.BUILD_IN_SPEAKER, productName: 'Speaker' };

/**
 * Simulates the phone's audio outputs in the sandbox, because a page can't choose the computer's real output. Tests can connect
 * devices and check which one is selected.
 */
class AudioDevices {
  private devices = [speaker];
  private readonly listeners = new Set<(change: AudioDeviceChange) => void>();
  selected = speaker;
  isActive = false;

  /** Replaces the connected devices. Selects the speaker if the selected device is gone. */
  plugIn(...devices: OutputDevice[]) {
    this.devices = [speaker, ...devices];
    this.select(this.selected.productName);
  }

  private select(productName: string) {
    this.selected = this.devices.find((device) => device.productName === productName) ?? speaker;
    for (const listener of this.listeners) listener({ selectedDevice: this.selected, audioDevices: this.devices });
  }

  readonly output: AudioOutput = {
    setupAudioChangeListener: () => undefined,
    addListener: (_event, handler) => {
      this.listeners.add(handler);
      return { remove: () => void this.listeners.delete(handler) };
    },
    getOutputDevices: async () => this.devices,
    getSelectedAudioDevice: async () => this.selected,
    setDefaultDevice: () => this.select(speaker.productName),
    setDevice: (productName) => this.select(productName),
    activate: () => {
      this.isActive = true;
    },
    deactivate: () => {
      this.isActive = false;
    },
  };
}

declare global {
  var quillmoorAudio: AudioDevices;
}
const standIn = new AudioDevices();
if (sandbox) globalThis.quillmoorAudio = standIn;

export const audioOutput: AudioOutput = standIn.output;

import { sandbox } from '@/platform/sandbox/sandbox';
import { type AudioDeviceChange, type AudioOutput, DEVICE_TYPE, type OutputDevice } from './types';

const speaker: OutputDevice = { deviceType: DEVICE_TYPE.BUILD_IN_SPEAKER, productName: 'Speaker' };

/** The computer's own settings say where its sound goes. The sandbox has devices to plug in, and tells what became of them. */
class AudioDevices {
  private devices = [speaker];
  private readonly listeners = new Set<(change: AudioDeviceChange) => void>();
  selected = speaker;
  isActive = false;

  /** Changes what is plugged in. What was chosen falls back to the speaker when it is gone. */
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

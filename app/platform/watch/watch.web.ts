import { sandbox } from '@/platform/sandbox/sandbox';
import { noWatch } from './noWatch';
import type { WatchBridge as Bridge, WatchEvent } from './types';

/**
 * Simulates a watch for end-to-end tests and for developers in the browser's console. The sandbox decides whether it is
 * connected at the start.
 */
export class SandboxWatch {
  private isConnected = sandbox?.hasWatch ?? false;
  private isEnabled = false;
  private readonly listeners = new Set<(event: WatchEvent) => void>();
  /** The calls that the watch has received from the app with their arguments, oldest first. */
  readonly heard: [call: string, ...args: unknown[]][] = [];

  connect(isConnected = true) {
    this.isConnected = isConnected;
  }
  /** Sends an event to the app, for example a measurement. */
  say(event: WatchEvent) {
    for (const listener of this.listeners) listener(event);
  }

  private hears = () => this.isConnected && this.isEnabled;
  private hear =
    (call: keyof Bridge) =>
    (...args: unknown[]) => {
      if (this.hears()) this.heard.push([call, ...args]);
    };
  private answer = (call: keyof Bridge) => {
    const hear = this.hear(call);
    return async (...args: unknown[]) => {
      hear(...args);
      return { isSuccess: this.hears() };
    };
  };

  readonly bridge: Bridge = {
    addListener: (_name, listener) => {
      this.listeners.add(listener);
      return { remove: () => this.listeners.delete(listener) };
    },
    setEnable: (isEnabled) => {
      this.isEnabled = isEnabled;
    },
    sendStart: this.answer('sendStart'),
    sendTimeSync: this.hear('sendTimeSync'),
    sendPause: this.hear('sendPause'),
    sendResume: this.hear('sendResume'),
    sendFinish: this.hear('sendFinish'),
    sendDiscard: this.hear('sendDiscard'),
    updateWorkoutDetails: this.answer('updateWorkoutDetails'),
    sendHaptic: this.hear('sendHaptic'),
    isCompanionMode: async () => this.hears(),
    isPaired: async () => this.isConnected,
    addWatchFace: this.hear('addWatchFace'),
  };
}

declare global {
  var quillmoorWatch: SandboxWatch;
}
if (sandbox) globalThis.quillmoorWatch = new SandboxWatch();

export const WatchBridge = sandbox ? globalThis.quillmoorWatch.bridge : noWatch;
export const hasWatchBridge = WatchBridge !== noWatch;

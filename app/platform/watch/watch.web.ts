import { sandbox } from '@/platform/sandbox/sandbox';
import { noWatch } from './noWatch';
import type { WatchBridge as Bridge, WatchEvent } from './types';

/** A watch for journeys and for whoever looks into the browser's console. The sandbox says whether it is connected at first. */
export class SandboxWatch {
  private isConnected = sandbox?.hasWatch ?? false;
  private isEnabled = false;
  private readonly listeners = new Set<(event: WatchEvent) => void>();
  /** What the app has told it, oldest first: the call and what came with it. */
  readonly heard: [call: string, ...told: unknown[]][] = [];

  connect(isConnected = true) {
    this.isConnected = isConnected;
  }
  /** Says something to the app, such as what it measures. */
  say(event: WatchEvent) {
    for (const listener of this.listeners) listener(event);
  }

  private hears = () => this.isConnected && this.isEnabled;
  private hear =
    (call: keyof Bridge) =>
    (...told: unknown[]) => {
      if (this.hears()) this.heard.push([call, ...told]);
    };
  private answer = (call: keyof Bridge) => {
    const hear = this.hear(call);
    return async (...told: unknown[]) => {
      hear(...told);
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

import type { SandboxHealth } from './sandboxHealth';

declare global {
  var quillmoorHealth: SandboxHealth;
}

/** Browsers have no health store. In the sandbox this one stands in for a phone's. Other builds hold nothing of it. */
export const standIn: SandboxHealth | undefined = process.env.EXPO_PUBLIC_SANDBOX
  ? new (require('./sandboxHealth') as typeof import('./sandboxHealth')).SandboxHealth()
  : undefined;
if (standIn) globalThis.quillmoorHealth = standIn;

import type { SandboxHealth } from './sandboxHealth';

declare global {
  var quillmoorHealth: SandboxHealth;
}

/** Replaces a phone's health store in the sandbox, since browsers have none. Other builds don't contain its code. */
export const standIn: SandboxHealth | undefined = process.env.EXPO_PUBLIC_SANDBOX
  ? new (require('./sandboxHealth') as typeof import('./sandboxHealth')).SandboxHealth()
  : undefined;
if (standIn) globalThis.quillmoorHealth = standIn;

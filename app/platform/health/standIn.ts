import { sandbox } from '@/platform/sandbox/sandbox';
import { SandboxHealth } from './sandboxHealth';

declare global {
  var quillmoorHealth: SandboxHealth;
}
if (sandbox) globalThis.quillmoorHealth = new SandboxHealth();

/** Browsers have no health store. In the sandbox this one stands in for a phone's. */
export const standIn = sandbox && globalThis.quillmoorHealth;

import type { sentOnce as othersSentOnce } from './sentOnce';

/**
 * By itself Android's network library sends again what a broken connection hasn't answered, and who has just left their Wi-Fi
 * would pay twice. `withSentOnce`, a plugin of the build, keeps it from that, and takes the header away.
 */
export const sentOnce: typeof othersSentOnce = { 'Send-Once': 'true' };

import type { sentOnce as othersSentOnce } from './sentOnce';

/**
 * Android's network library repeats a request by itself if the connection breaks before the response. Users who leave their
 * Wi-Fi at that moment would pay twice. The build plugin `withSentOnce` prevents that for requests with this header, and
 * removes the header.
 */
export const sentOnce: typeof othersSentOnce = { 'Send-Once': 'true' };

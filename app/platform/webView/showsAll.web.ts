import { sandbox } from '@/platform/sandbox/sandbox';

/** Pages on which people sign in refuse to stand in another one's frame. Those of the sandbox don't. */
export const showsAll = sandbox !== undefined;

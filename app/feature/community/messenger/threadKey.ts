const START = 'messenger/thread/';
/**
 * Returns the key of a thread's screen. Each thread has at most one screen, and several threads can be open at the same time.
 */
export const threadKey = (threadId: number) => `${START}${threadId}`;
export const isThreadKey = (key?: string) => key?.startsWith(START) ?? false;

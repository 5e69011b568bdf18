/** The key of the screen that shows a thread. Each thread can have one, also several at a time. */
export const threadKey = (threadId: number) => `messenger/thread/${threadId}`;

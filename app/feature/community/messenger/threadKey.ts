const START = 'messenger/thread/';
/** The key of the screen that shows a thread. Each thread can have one, also several at a time. */
export const threadKey = (threadId: number) => `${START}${threadId}`;
export const isThreadKey = (key?: string) => key?.startsWith(START) ?? false;

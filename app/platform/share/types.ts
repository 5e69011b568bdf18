/** Shares a file. Resolves to "saved" if the device can't share files and has saved it for the user instead. */
export type ShareFile = (path: string) => Promise<'shared' | 'saved'>;
/** Shares a text. Resolves to "copied" if the device can't share texts and has copied it instead. */
export type ShareText = (text: string) => Promise<'shared' | 'copied'>;

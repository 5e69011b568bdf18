/** What became of a file that was to be shared: a device that can't hand it on keeps it for the user. */
export type ShareFile = (path: string) => Promise<'shared' | 'saved'>;
/** What became of a text that was to be shared: a device that can't hand it on copies it. */
export type ShareText = (text: string) => Promise<'shared' | 'copied'>;

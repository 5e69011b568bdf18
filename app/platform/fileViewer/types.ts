/** Shows a file of the app in the phone's own viewer, with this title. Rejects if the phone can't show this type of file. */
export type OpenFile = (path: string, title?: string) => Promise<void>;

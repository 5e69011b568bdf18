/** Shows a file of the app in the phone's own viewer, under that title. Rejects when the phone can't show such files. */
export type OpenFile = (path: string, title?: string) => Promise<void>;

import { addressOf } from './files';

/** What opens a file of the app that is named by its lasting "file://" address; any other address as it is. */
export const useFileAddress = (uri: string): string | undefined => addressOf(uri);

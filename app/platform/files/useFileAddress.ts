import { addressOf } from './files';

/** Returns the current address of a file from its permanent "file://" address. Other addresses stay as they are. */
export const useFileAddress = (uri: string): string | undefined => addressOf(uri);

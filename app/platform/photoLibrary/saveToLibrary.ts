import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { files } from '@/platform/files/files';

/** Puts a copy of a picture or video among the user's own. The permission `WRITE_GALLERY` has to be there. */
export const saveToLibrary = async (path: string) => saveToLibraryAsync(await files.uri(path));

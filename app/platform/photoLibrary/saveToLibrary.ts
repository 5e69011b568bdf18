import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { files } from '@/platform/files/files';

/** Saves a copy of a picture or video to the user's photo library. Needs the permission `WRITE_GALLERY`. */
export const saveToLibrary = async (path: string) => saveToLibraryAsync(await files.uri(path));

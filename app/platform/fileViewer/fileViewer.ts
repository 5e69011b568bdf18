/*
 * Turns the stored path into its current address before the native viewer opens it.
 */
import { open } from 'react-native-file-viewer-turbo';
import { addressOf } from '@/platform/files/files';
import type { OpenFile } from './types';

export const openFile: OpenFile = (path, title) => open(addressOf(path), { displayName: title });

import { open } from 'react-native-file-viewer-turbo';
import type { OpenFile } from './types';

export const openFile: OpenFile = (path, title) => open(path, { displayName: title });

import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Resolves with the address of the picture. */
export const drawView = (view: RefObject<View | null>): Promise<string> => captureRef(view, { format: 'png' });

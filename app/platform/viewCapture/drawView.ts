import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** Draws a view to a picture, and resolves with its address. */
export const drawView = (view: RefObject<View | null>): Promise<string> => captureRef(view, { format: 'png' });

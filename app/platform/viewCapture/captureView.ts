import { ImageManipulator } from 'expo-image-manipulator';
import type { RefObject } from 'react';
import type { View } from 'react-native';
import { savePhoto } from '@/platform/camera/keepPhoto';
import { drawView } from './drawView';

/** Takes a picture of a view as it appears on the screen. */
export const captureView = async (view: RefObject<View | null>) =>
  savePhoto(ImageManipulator.manipulate(await drawView(view)));

import { addScreenshotListener } from 'expo-screen-capture';
import { untilLast } from '@/platform/untilLast/untilLast';
import { hiddenWindow } from './hiddenWindow';
import type { Screenshots } from './types';

const hide = untilLast(hiddenWindow.hide, hiddenWindow.show);

export const screenshots: Screenshots = {
  block: (onTaken) => {
    const show = hide();
    const subscription = addScreenshotListener(onTaken);
    return () => {
      subscription.remove();
      show();
    };
  },
};

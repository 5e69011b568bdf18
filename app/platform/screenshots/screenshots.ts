import { addScreenshotListener, allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import type { Screenshots } from './types';

let count = 0;
const ignore = () => undefined;

export const screenshots: Screenshots = {
  block: (onTaken) => {
    count += 1;
    const key = `quillmoor ${count}`;
    const blocked = preventScreenCaptureAsync(key).catch(ignore);
    const subscription = addScreenshotListener(onTaken);
    return () => {
      subscription.remove();
      blocked.then(() => allowScreenCaptureAsync(key)).catch(ignore);
    };
  },
};

import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

export const hiddenWindow = { hide: () => preventScreenCaptureAsync(), show: () => allowScreenCaptureAsync() };

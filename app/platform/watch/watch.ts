import { requireOptionalNativeModule } from 'expo';
import { noWatch } from './noWatch';

/** Only iPhones have the module, and only in builds that come with the watch's app. */
export const WatchBridge = requireOptionalNativeModule<typeof noWatch>('WatchBridge') ?? noWatch;
export const hasWatchBridge = WatchBridge !== noWatch;

import { requireOptionalNativeModule } from 'expo';
import { noWatch } from './noWatch';

/** The native module for the watch. It exists only in iPhone builds that include the watch app. */
export const WatchBridge = requireOptionalNativeModule<typeof noWatch>('WatchBridge') ?? noWatch;
export const hasWatchBridge = WatchBridge !== noWatch;

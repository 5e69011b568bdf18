import { isAvailableAsync, requestReview } from 'expo-store-review';

/** The phone's own card for rating the app in its store. It never tells whether the user rated. */
export const storeReview = { isAvailable: isAvailableAsync, request: requestReview };

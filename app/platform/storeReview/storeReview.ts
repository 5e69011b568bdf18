import { isAvailableAsync, requestReview } from 'expo-store-review';

/** The phone's own dialog for rating the app in its store. It never reports whether the user has rated. */
export const storeReview = { isAvailable: isAvailableAsync, request: requestReview };

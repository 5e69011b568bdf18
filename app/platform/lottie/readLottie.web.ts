import { localLottie } from './lottieFiles';

/** A page has no installed files, so this returns the copy in its code. */
export const readLottie = async (name: string) => JSON.stringify(localLottie(name));

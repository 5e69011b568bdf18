import { localLottie } from './lottieFiles';

/** Nothing is installed with a page but its code. */
export const readLottie = async (name: string) => JSON.stringify(localLottie(name));

import { useEffect, useState } from 'react';
import { crashLogger } from '@/core/errors/crashLogger';
import { localLottie } from '@/platform/lottie/lottieFiles';
import { readLottie } from '@/platform/lottie/readLottie';

/** Returns the content of an animation file. `undefined` until it is loaded. */
export const useStepAnimation = (name: string) => {
  const [source, setSource] = useState<object>();
  useEffect(() => {
    let isWanted = true;
    readLottie(name)
      .then((text): object => JSON.parse(text))
      .catch((error) => {
        console.warn(`Error reading or parsing lottie file - ${name}`);
        crashLogger.recordError(error);
        return localLottie(name);
      })
      .then((animation) => isWanted && setSource(animation));
    return () => {
      isWanted = false;
    };
  }, [name]);
  return source;
};

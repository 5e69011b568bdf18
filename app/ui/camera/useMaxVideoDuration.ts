import { useEffect, useState } from 'react';

const makeTimer = () => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const maxDurationFinish = () => clearTimeout(timer);
  const maxDurationStart = (seconds: number, callback: () => void) => {
    maxDurationFinish();
    timer = setTimeout(callback, seconds * 1000);
  };
  return { maxDurationStart, maxDurationFinish };
};

/** Returns a timer that ends a recording. A new start replaces the old limit, and unmounting the component stops the timer. */
export const useMaxVideoDuration = () => {
  const [timer] = useState(makeTimer);
  useEffect(() => timer.maxDurationFinish, [timer]);
  return timer;
};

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

/**
 * Returns a timer that ends a recording at its maximum length. Starting the timer again replaces the old limit. It stops when
 * the component is unmounted.
 */
export const useMaxVideoDuration = () => {
  const [timer] = useState(makeTimer);
  useEffect(() => timer.maxDurationFinish, [timer]);
  return timer;
};

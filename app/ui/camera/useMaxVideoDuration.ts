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

/** The timer that ends a recording. There is one, and it ends with the component. */
export const useMaxVideoDuration = () => {
  const [timer] = useState(makeTimer);
  useEffect(() => timer.maxDurationFinish, [timer]);
  return timer;
};

import { useEffect, useState } from 'react';
import { getServerTime } from '@/core/server/serverClock';
import { appState } from '@/platform/appState/appState';

/**
 * Returns the server time at which the code was made, and the milliseconds until it expires. Makes a new code when the old one
 * has expired, also if that happened while the phone slept and no timer ran. Also makes a new one if the phone's clock turns
 * out to have been ahead.
 */
export const useRenewedTime = (validity: number, isRenewed: boolean) => {
  const [times, setTimes] = useState(() => ({ madeAt: getServerTime(), now: getServerTime() }));
  useEffect(() => {
    if (!isRenewed) return;
    const tick = () =>
      setTimes(({ madeAt }) => {
        const now = getServerTime();
        return { now, madeAt: madeAt <= now && now - madeAt < validity ? madeAt : now };
      });
    const timer = setInterval(tick, 1000);
    const stopListening = appState.listen(tick);
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [validity, isRenewed]);
  const { madeAt, now } = times;
  return { madeAt, left: Math.max(0, madeAt + validity - now) };
};

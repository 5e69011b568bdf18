import { useEffect, useState } from 'react';
import { getServerTime } from '@/core/server/serverClock';
import { appState } from '@/platform/appState/appState';

/**
 * Returns the server time at which the current code was made, and the milliseconds until it expires. An expired code is
 * replaced by a new one, even if it expired while the phone slept.
 */
export const useRenewedTime = (validity: number, isRenewed: boolean) => {
  const [times, setTimes] = useState(() => ({ madeAt: getServerTime(), now: getServerTime() }));
  useEffect(() => {
    if (!isRenewed) return;
    const tick = () =>
      setTimes(({ madeAt }) => {
        const now = getServerTime();
        // Also replaces a code with a `madeAt` in the future. Such a code was made while the phone's clock was ahead.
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

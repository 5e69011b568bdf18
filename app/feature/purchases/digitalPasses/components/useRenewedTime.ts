import { useEffect, useState } from 'react';
import { getServerTime } from '@/core/server/serverClock';
import { appState } from '@/platform/appState/appState';

/**
 * When the code was made, by the club's time, and the milliseconds that it is still good for. It is made anew once they are over,
 * also when that was while the phone slept and no timer ran, and when it turns out that the phone's clock was ahead.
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

import { useEffect, useState } from 'react';

/** Returns whether the user started the current load by pulling the list. Other reloads show no loading indicator. */
export const usePulled = (isLoading: boolean, load: () => void) => {
  const [wasPulled, setPulled] = useState(false);
  useEffect(() => {
    if (!isLoading) setPulled(false);
  }, [isLoading]);
  const pull = () => {
    setPulled(true);
    load();
  };
  return { isPulled: wasPulled && isLoading, pull };
};

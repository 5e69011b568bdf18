import { useEffect, useState } from 'react';

/** Tells whether what is being loaded was asked for by pulling. What is there already is loaded anew without a loader otherwise. */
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

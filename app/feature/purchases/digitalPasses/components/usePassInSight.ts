import { useEffect, useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { appState } from '@/platform/appState/appState';
import { brightness } from '@/platform/brightness/brightness';
import { screenshots } from '@/platform/screenshots/screenshots';

const isAppActive = () => appState.current === 'active';

/** While the pass is to be seen, the screen is bright enough for any scanner, and nobody can photograph it. */
export const usePassInSight = () => {
  const dispatch = useDispatch();
  const isInFront = useIsInFront();
  const isActive = useSyncExternalStore(appState.listen, isAppActive);
  // The phone's other apps are not to be as bright.
  useEffect(() => (isInFront && isActive ? brightness.raise() : undefined), [isInFront, isActive]);
  // Also while the app is away: phones show a picture of it among the open ones.
  useEffect(
    () => (isInFront ? screenshots.block(() => dispatch(qlUsageThrowEvent(EVENT_ACTION.BARCODE_CAPTURED))) : undefined),
    [dispatch, isInFront],
  );
};

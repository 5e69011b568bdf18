import { useEffect, useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { appState } from '@/platform/appState/appState';
import { brightness } from '@/platform/brightness/brightness';
import { screenshots } from '@/platform/screenshots/screenshots';

const isAppActive = () => appState.current === 'active';

/** While the pass is visible, makes the screen bright enough for any scanner and blocks screenshots. */
export const usePassInSight = () => {
  const dispatch = useDispatch();
  const isInFront = useIsInFront();
  const isActive = useSyncExternalStore(appState.listen, isAppActive);
  // Resets the brightness when the app goes to the background, so that other apps aren't too bright.
  useEffect(() => (isInFront && isActive ? brightness.raise() : undefined), [isInFront, isActive]);
  // Blocks screenshots in the background too, because phones show a picture of the app in the app switcher.
  useEffect(
    () => (isInFront ? screenshots.block(() => dispatch(qlUsageThrowEvent(EVENT_ACTION.BARCODE_CAPTURED))) : undefined),
    [dispatch, isInFront],
  );
};

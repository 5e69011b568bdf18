import isEqual from 'fast-deep-equal';
import { useSelector } from 'react-redux';
import { createSelectorCreator, lruMemoize } from 'reselect';
import type { RootState } from '@/core/store/state';

/** Reads a value from the store. The component renders again when the selector returns another value or object. */
export const useAppSelector = useSelector.withTypes<RootState>();

/** Creates a selector that runs again only if the content of an input has changed. */
export const createDeepEqualSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { equalityCheck: isEqual },
  argsMemoize: lruMemoize,
});

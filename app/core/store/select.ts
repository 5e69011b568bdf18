import isEqual from 'fast-deep-equal';
import { useSelector } from 'react-redux';
import { createSelectorCreator, lruMemoize } from 'reselect';
import type { RootState } from '@/core/store/state';

/** Reads a value from the store and draws the caller again when the value's identity changes. */
export const useAppSelector = useSelector.withTypes<RootState>();

/** A selector that runs again only when one of its inputs differs in content from the time before. */
export const createDeepEqualSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { equalityCheck: isEqual },
  argsMemoize: lruMemoize,
});

/*
 * Connects the hints to the store. `Guide` gets a check that reads the stored entries and a
 * callback that dispatches `guideUpdate`, so a completed hint comes back through the reducer as
 * seen.
 */
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { build } from '@/platform/build/build';
import { guideUpdate } from '@/ui/guide/actions';
import { Guide } from '@/ui/guide/Guide';
import { isShowGuideBuilder } from '@/ui/guide/selectors';

/** Shows the hints while a user is signed in. Each user sees each hint once. */
export const GuideSetup = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector((state) => User.id(state, true));
  const isSignedIn = useAppSelector(User.isSignedIn);
  const guide = useAppSelector((state) => state.guide);
  // Has to stay below the hooks, because React needs the same hooks to run in every render.
  if (!isSignedIn || build.automationDisableGuides) return null;
  // The key mounts a new `Guide` when the user changes, so no component state carries over from
  // one user to the next.
  return (
    <Guide
      completeGuide={(name) => dispatch(guideUpdate(userID, name))}
      isShow={isShowGuideBuilder(userID, guide)}
      key={userID}
    />
  );
};

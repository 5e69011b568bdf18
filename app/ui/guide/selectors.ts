import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { GuideName, GuideState } from '@/ui/guide/types/guide';

/** Returns a function that says whether the user still has to see a hint. */
export const isShowGuideBuilder = (userID: number, guide: GuideState) => (name: GuideName) =>
  guide[userID]?.[name] !== false;

/** Returns whether the signed-in user still has to see a hint. */
export const isShowGuide = (state: RootState) => isShowGuideBuilder(User.id(state, true), state.guide);

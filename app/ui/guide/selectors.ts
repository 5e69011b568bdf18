import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { GuideName, GuideState } from '@/ui/guide/types/guide';

/** Tells of each hint whether the user has still to see it. */
export const isShowGuideBuilder = (userID: number, guide: GuideState) => (name: GuideName) =>
  guide[userID]?.[name] !== false;

/** The same for who is signed in. */
export const isShowGuide = (state: RootState) => isShowGuideBuilder(User.id(state, true), state.guide);

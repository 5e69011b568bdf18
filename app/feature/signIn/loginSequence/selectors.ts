import type { RouteName } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { SetUp } from '@/feature/signIn/loginSequence/types';

/** True between the sign-in and the home screen. */
export const isLoginSequenceOpen = ({ loginSequence }: RootState) => loginSequence.isOpen;

const PROGRESS: Record<SetUp, number> = { waiting: 0, running: 0.5, failed: 0, done: 1 };
/** The progress of the setup after a sign-in, from 0 to 1. */
export const setUpProgress = ({ loginSequence }: RootState) => PROGRESS[loginSequence.setUp];
export const isSetUpFailed = ({ loginSequence }: RootState) => loginSequence.setUp === SetUp.Failed;

export const isPushAllowed = ({ loginSequence }: RootState) => loginSequence.permissions;
export const isIconSet = ({ loginSequence }: RootState) => loginSequence.iconSet;
export const isProfileImageSet = ({ loginSequence }: RootState) => loginSequence.profileImageSet;

/** The home screen for the user's role. */
export const homeRoute = (state: RootState): RouteName => (User.isTrainer(state) ? 'TrainerMain' : 'Main');

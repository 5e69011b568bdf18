import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { loginSuccess } from '@/feature/signIn/login/actions';
import {
  loginSequenceCompleted,
  profileImageSet,
  settingsSetupComplete,
  setupFailed,
  startFirstTimeExpirience,
  updateIcon,
  updatePermissions,
} from '@/feature/signIn/loginSequence/actions';
import { type LoginSequenceState, SetUp } from '@/feature/signIn/loginSequence/types';

const initialState: LoginSequenceState = {
  isOpen: false,
  setUp: SetUp.Waiting,
  permissions: false,
  iconSet: false,
  profileImageSet: false,
};

export const loginSequenceReducer = createReducer(initialState, (on) => {
  on.addCase(loginSuccess, () => ({ ...initialState, isOpen: true }))
    .addCase(startFirstTimeExpirience, (state) => {
      state.setUp = SetUp.Running;
    })
    .addCase(settingsSetupComplete, (state) => {
      state.setUp = SetUp.Done;
    })
    .addCase(setupFailed, (state) => {
      state.setUp = SetUp.Failed;
    })
    .addCase(loginSequenceCompleted, (state) => {
      state.isOpen = false;
    })
    .addCase(updatePermissions, (state, { payload }) => {
      state.permissions = payload.permissions;
    })
    .addCase(updateIcon, (state, { payload }) => {
      state.iconSet = payload.iconSet;
    })
    .addCase(profileImageSet, (state, { payload }) => {
      state.profileImageSet = payload.profileImageSet;
    });
});

export const persist: SlicePersistence<LoginSequenceState> = { blacklist: ['setUp'] };

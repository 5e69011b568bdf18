import type { RootState } from '@/core/store/state';
import type { GroupProgram } from '@/feature/usergroups/types';

const NO_PROGRAM: GroupProgram = Object.freeze({});

/** The program that the group's members follow, an empty record when there is none. */
export const masterProgram =
  (groupID: number) =>
  ({ userGroups }: RootState): GroupProgram =>
    userGroups.groupAddons[groupID]?.addons?.masterProgram ?? NO_PROGRAM;
export const masterProgramLoading = ({ userGroups }: RootState) => userGroups.inProgress;

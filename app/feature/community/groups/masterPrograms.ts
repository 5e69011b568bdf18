import type { MasterProgram, ProgramLibraryState } from '@/feature/training/programs/library/types';

export type ProgramFolders = { personalProgram: readonly MasterProgram[]; sharedProgram: readonly MasterProgram[] };

export const restructureImportMasterProgram = ({ programs }: ProgramLibraryState): ProgramFolders => ({
  personalProgram: programs.mine ?? [],
  sharedProgram: programs.shared ?? [],
});

/** The search results don't say whether a program is the trainer's own. */
export const restructureSearchedPrograms = (
  searched: readonly MasterProgram[],
  { programs }: ProgramLibraryState,
): ProgramFolders => {
  const own = new Set(programs.mine?.map(({ id }) => id));
  return {
    personalProgram: searched.filter(({ id }) => own.has(id)),
    sharedProgram: searched.filter(({ id }) => !own.has(id)),
  };
};

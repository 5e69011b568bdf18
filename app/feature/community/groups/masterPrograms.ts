import type { MasterProgram, ProgramLibraryState } from '@/feature/training/programs/library/types';

export type ProgramFolders = { personalProgram: readonly MasterProgram[]; sharedProgram: readonly MasterProgram[] };

export const restructureImportMasterProgram = ({ programs }: ProgramLibraryState): ProgramFolders => ({
  personalProgram: programs.mine ?? [],
  sharedProgram: programs.shared ?? [],
});

/** Sorts the found programs into the trainer's own and the shared ones, because the search results don't say which is which. */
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

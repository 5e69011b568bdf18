import { programLibraryPaths as paths } from '@/feature/training/programs/library/paths';
import type { ProgramListName } from '@/feature/training/programs/library/types';
import { type Api, type Call, Refusal } from '../api';

/** Returns the programs of all trainers in the business. */
const libraryOf = ({ business, account }: Call) => {
  if (business.profiles[account.id].type !== 'trainer') throw new Refusal(403, 'No privilege to see programs', 403);
  return business.programs
    .filter(({ trainerID }) => business.businessOf[trainerID] === account.groupID)
    .map(({ id, name, durationType, trainerID, phases }) => ({
      id,
      name,
      durationType,
      numberOfPhases: phases.length,
      isMine: trainerID === account.id,
    }));
};

export const programLibraryApi: Api = {
  [paths.getList]: (call: Call<{ type: ProgramListName }>) => ({
    programs: libraryOf(call).filter(({ isMine }) => isMine === (call.body.type === 'mine')),
  }),
  [paths.getTrainingPlanList]: (call: Call<{ id: number }>) => {
    const { id } = call.body;
    if (!libraryOf(call).some((program) => program.id === id)) throw new Refusal(404, 'This program is gone', 404);
    return { plans: call.business.programs.find((program) => program.id === id)?.phases };
  },
  [paths.search]: (call: Call<{ searchTerm: string }>) => {
    const term = call.body.searchTerm.trim().toLowerCase();
    return { programs: libraryOf(call).filter(({ name }) => name.toLowerCase().includes(term)) };
  },
};

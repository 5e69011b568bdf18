import { DurationType, SubscribeType, type TrainingPlanPhase, type UserProgram } from '@/common/programs/types';

/** The order of programs: the core program, the program that was made for this client only, then all others. */
const rankOf = ({ subscribeType, userProgramID }: UserProgram) => {
  if (subscribeType === SubscribeType.Core) return 0;
  return userProgramID ? 2 : 1;
};
const isOnDemand = ({ durationType }: UserProgram) => (durationType === DurationType.OnDemand ? 1 : 0);

/** Sorts programs for the plan tab. Additional programs are sorted by name, all others keep the order of the server. */
export const sortUserPrograms = (programs: readonly UserProgram[] = []) =>
  [...programs].sort((first, second) => {
    const order = rankOf(first) - rankOf(second) || isOnDemand(first) - isOnDemand(second);
    if (order || first.subscribeType !== SubscribeType.Addon) return order;
    const [one, other] = [first.name.toUpperCase(), second.name.toUpperCase()];
    return one === other ? 0 : one < other ? -1 : 1;
  });

/**
 * The programs that the current user can see. Clients don't see empty programs; if all are empty, they see the core program.
 */
export const filterUserPrograms = ({
  userPrograms = [],
  isTrainer,
}: {
  userPrograms?: readonly UserProgram[];
  isTrainer: boolean;
}): readonly UserProgram[] => {
  if (isTrainer) return userPrograms;
  const filled = userPrograms.filter(({ isEmpty }) => !isEmpty);
  return filled.length
    ? filled
    : userPrograms.filter(({ subscribeType }) => subscribeType === SubscribeType.Core).slice(0, 1);
};

type Section = {
  userProgram: UserProgram;
  plans?: readonly TrainingPlanPhase[];
  isTrainer: boolean;
  hasWorkouts: boolean;
};
/**
 * What the current user can do with a program on the plan tab. A program to which clients subscribe can't be edited here, since
 * a change would apply to all of them.
 */
export const userProgramConfig = ({ userProgram, plans = [], isTrainer, hasWorkouts }: Section) => ({
  visible: isTrainer || (plans.length > 0 && hasWorkouts),
  editable: isTrainer && !userProgram.userProgramID,
  viewAllPhases: isTrainer,
});

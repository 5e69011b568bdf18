import { DurationType, SubscribeType, type TrainingPlanPhase, type UserProgram } from '@/common/programs/types';

/** First the core program, then the client's own one, then the others. */
const rankOf = ({ subscribeType, userProgramID }: UserProgram) => {
  if (subscribeType === SubscribeType.Core) return 0;
  return userProgramID ? 2 : 1;
};
const isOnDemand = ({ durationType }: UserProgram) => (durationType === DurationType.OnDemand ? 1 : 0);

/** In the order in which the plan tab shows them. Those of a kind stand by name, or as the server sent them. */
export const sortUserPrograms = (programs: readonly UserProgram[] = []) =>
  [...programs].sort((first, second) => {
    const order = rankOf(first) - rankOf(second) || isOnDemand(first) - isOnDemand(second);
    if (order || first.subscribeType !== SubscribeType.Addon) return order;
    const [one, other] = [first.name.toUpperCase(), second.name.toUpperCase()];
    return one === other ? 0 : one < other ? -1 : 1;
  });

/** The programs that the viewer sees. A client sees no empty ones, unless there is nothing else than the core program. */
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
/** What the viewer can do with a program's section on the plan tab. Subscribed programs are edited in their master. */
export const userProgramConfig = ({ userProgram, plans = [], isTrainer, hasWorkouts }: Section) => ({
  visible: isTrainer || (plans.length > 0 && hasWorkouts),
  editable: isTrainer && !userProgram.userProgramID,
  viewAllPhases: isTrainer,
});

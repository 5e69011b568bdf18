/**
 * Labels the sections of the plans page, in capitals.
 */
export const plansPage = {
  showAll: 'VIEW ALL',
  upcoming: 'UPCOMING',
  past: 'PAST',
  goals: 'GOALS',
  habits: 'HABITS',
  goalsHabits: 'GOALS + HABITS',
};

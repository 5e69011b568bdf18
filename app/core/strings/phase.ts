/**
 * Labels the training program and its phases, some with names inserted.
 */
export const phase = {
  title: 'Program',
  titleOf: (firstName: string) => `${firstName}'s Program`,
  current: 'Current',
  options: (name: string) => `Options for ${name}`,
  phaseSectionTitle: 'TRAINING PHASES',
  addNewPhase: '+ ADD NEW PHASE',
};

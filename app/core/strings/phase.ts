export const phase = {
  title: 'Program',
  titleOf: (firstName: string) => `${firstName}'s Program`,
  lastExpired: 'New training phase needed since the last training phase expired',
  current: 'Current',
  options: (name: string) => `Options for ${name}`,
  phaseSectionTitle: 'TRAINING PHASES',
  addNewPhase: '+ ADD NEW PHASE',
};

export const phase = {
  title: 'Program',
  phaseSectionTitle: 'TRAINING PHASES',
  addNewPhase: '+ ADD NEW PHASE',
};

export const graphView = {
  open: 'Graph',
  graphNullTitle: 'No data yet',
  graphNullText: 'Once there are stats for this period you will see them here.',
  goal: (goal: number, unit: string) => `Goal: ${goal} ${unit}`,
  totalScore: 'Total Score',
  side: (test: string, side: 'Left' | 'Right') => `${test} (${side})`,
  massIndex: 'Body Mass Index',
  bloodPressure: 'Blood Pressure',
  healthData: {
    step: 'Steps',
    restingHeartRate: 'Resting Heart Rate',
    calorieOut: 'Calories Burned',
    sleep: 'Sleep',
  },
  fold: (name: string) => `${name} Skinfold`,
  leanBodyMassTitle: 'LEAN BODY MASS',
  leanBodyMassText:
    'Lean body mass (LBM) is a measure of body composition that looks at the difference between your total body weight and how much of that is fat. It’s generally presented as a percentage and is calculated by totaling your body mass (including all your organs, bones, muscles, blood, skin, etc.) but subtracting the mass of your body fat.',
};

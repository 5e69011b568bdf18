export const customFormImages = {
  scheduled: require('@/assets/made/customForm/scheduled.png'),
  completed: require('@/assets/made/customForm/completed.png'),
};

export const intervalImages = {
  rest: require('@/assets/made/timer/rest.png'),
  end: require('@/assets/made/timer/end.png'),
  voiceCues: require('@/assets/made/timer/voiceCues.png'),
};

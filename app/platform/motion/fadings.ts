/** How much of a breathing view is left in between, and how long it takes to come back, in milliseconds. */
export const fadings = {
  partly: { least: 0.5, time: 1400 },
  /** As the lamp of a running microphone does. */
  wholly: { least: 0, time: 1000 },
  /** As the dots of an ellipsis do, one after the other. */
  slowly: { least: 0.2, time: 1800 },
};

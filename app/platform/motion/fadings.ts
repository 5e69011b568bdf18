/** The lowest opacity of a `Breathing` view, and the duration of one cycle in milliseconds. */
export const fadings = {
  partly: { least: 0.5, time: 1400 },
  /** Fades out completely, like the light of a microphone that is recording. */
  wholly: { least: 0, time: 1000 },
  /** Fades slowly, like the dots of an ellipsis that appear one after the other. */
  slowly: { least: 0.2, time: 1800 },
};

/**
 * Holds the errors for reaching the coaching or basic client limit.
 */
export const clientActivation = {
  error: {
    maxCoachingClient: 'You have reached the maximum number of coaching clients.',
    maxBasicClient: 'You have reached the maximum number of basic clients.',
  },
};

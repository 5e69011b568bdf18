/** Does nothing: only in browsers does a list lose its scroll position while another screen covers it. */
export const skipCoveredScrollEvents = () => undefined;

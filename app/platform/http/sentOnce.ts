/** Headers for a request that the system must not repeat by itself, such as a payment. Only Android needs one. */
export const sentOnce: Record<string, string> = {};

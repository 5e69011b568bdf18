/** The service's codes for a token that it doesn't take, or not any more. */
export const isTokenRefused = (code = 0) => code >= 20101 && code <= 20107;

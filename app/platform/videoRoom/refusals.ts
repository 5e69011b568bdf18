/** True if the service's error code means that a token is invalid or has expired. */
export const isTokenRefused = (code = 0) => code >= 20101 && code <= 20107;

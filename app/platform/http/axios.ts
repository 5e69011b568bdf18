/** By this name the HTTP client is evaluated when it is first used, which a default import doesn't wait for. */
export { default as axios } from 'axios';

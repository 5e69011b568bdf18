/** With this named export, the HTTP client is evaluated at its first use. A default import would evaluate it at the start. */
export { default as axios } from 'axios';

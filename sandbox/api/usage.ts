/*
 * Answers usage events with a fixed code and stores nothing.
 */
import type { Api } from '../api';

export const usageApi: Api = { 'usage/throwEvent': () => ({ code: 0 }) };

import { createAction as create } from '@reduxjs/toolkit';

/** Anything that can be dispatched: a type, and whatever the action carries. */
export type Action<Payload = any> = { type: string; payload?: Payload; meta?: any };

/**
 * Makes the creator of an action. What the creator takes becomes the payload, unless a prepare function builds it.
 * The creator also carries `type` and `match`, and serves as a filter in `ofType`.
 */
export const createAction = ((...args: [string]) => create(...args)) as typeof create;

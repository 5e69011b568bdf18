import { createAction as create } from '@reduxjs/toolkit';

/** Any action that can be dispatched. */
export type Action<Payload = any> = { type: string; payload?: Payload; meta?: any };

/**
 * Creates an action creator. Its argument becomes the payload, unless a prepare function builds the action. The creator has the
 * properties `type` and `match`, and can be passed to `ofType`.
 */
export const createAction = ((...args: [string]) => create(...args)) as typeof create;

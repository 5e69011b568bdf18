import type * as phones from '@/platform/keyboard/leaveField';

/** These functions call `then` at once, because a browser doesn't change the text of a field that loses the focus. */
export const afterField: typeof phones.afterField = (then) => then();
export const leaveField: typeof phones.leaveField = (then) => then();
export const isLeavingField: typeof phones.isLeavingField = () => false;

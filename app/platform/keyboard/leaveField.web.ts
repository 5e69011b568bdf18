import type * as phones from '@/platform/keyboard/leaveField';

/** A browser changes nothing as a field is left. */
export const afterField: typeof phones.afterField = (then) => then();
export const leaveField: typeof phones.leaveField = (then) => then();
export const isLeavingField: typeof phones.isLeavingField = () => false;

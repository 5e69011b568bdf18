import { useReducedMotion } from 'react-native-reanimated';

/**
 * True if the system was set to reduce motion when the app started. Despite its name, `useReducedMotion` isn't a hook and can
 * be called anywhere.
 */
export const isMotionReduced: () => boolean = useReducedMotion;

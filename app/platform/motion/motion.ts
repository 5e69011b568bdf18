import { useReducedMotion } from 'react-native-reanimated';

/** Whether the system was set to less motion when the app started. In spite of its name no hook, and so called anywhere. */
export const isMotionReduced: () => boolean = useReducedMotion;

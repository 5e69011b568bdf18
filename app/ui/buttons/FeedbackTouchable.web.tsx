/** Browsers draw no ripple. */
export { Touchable as FeedbackTouchable } from '@/ui/buttons/Touchable';

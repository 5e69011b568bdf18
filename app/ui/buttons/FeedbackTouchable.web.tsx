/** Browsers draw no ripple, so the button only dims. */
export { Touchable as FeedbackTouchable } from '@/ui/buttons/Touchable';

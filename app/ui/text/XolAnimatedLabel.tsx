/** `AnimatedLabel` under the name that the club-branded and redesigned components use. */
export { AnimatedLabel as XolAnimatedLabel, default } from '@/ui/text/AnimatedLabel';

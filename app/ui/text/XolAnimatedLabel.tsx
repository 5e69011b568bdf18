/** The label under the name that the club-branded and redesigned components know it by. */
export { AnimatedLabel as XolAnimatedLabel, default } from '@/ui/text/AnimatedLabel';

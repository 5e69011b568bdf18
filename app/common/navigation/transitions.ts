import { CardStyleInterpolators, type StackCardStyleInterpolator } from '@react-navigation/stack';
import { TRANSITION_TYPES, type TransitionType } from '@/common/navigation/types';

const interpolators: Record<TransitionType, StackCardStyleInterpolator> = {
  slideVertical: CardStyleInterpolators.forVerticalIOS,
  slideHorizontal: CardStyleInterpolators.forHorizontalIOS,
  fade: CardStyleInterpolators.forFadeFromCenter,
  slideHorizontalOneWay: (card) => (card.index === 0 ? {} : CardStyleInterpolators.forHorizontalIOS(card)),
  none: CardStyleInterpolators.forNoAnimation,
};
export const getInterpolator = (type: TransitionType = TRANSITION_TYPES.SLIDE_HORIZONTAL) => interpolators[type];

import type { ImageSourcePropType } from 'react-native';
import type { TagIcon } from '@/feature/people/clients/types/tags';

/** The icons of tags. */
export const userTagImages: Record<TagIcon, ImageSourcePropType> = {
  custom: require('@/assets/made/userTag/custom.png'),
  orange: require('@/assets/made/userTag/orange.png'),
  red: require('@/assets/made/userTag/red.png'),
  star: require('@/assets/made/userTag/star.png'),
};

/*
 * Draws the verified mark as a tinted square icon in one of three sizes.
 */
import { Image } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { servingImages } from '@/feature/nutrition/mealTracker/components/serving/images';

/**
 * The object and the type below share a name, so one import serves as value and as type.
 */
export const VerifiedBadgeSize = { Small: 'small', Medium: 'medium', Large: 'large' } as const;
export type VerifiedBadgeSize = (typeof VerifiedBadgeSize)[keyof typeof VerifiedBadgeSize];

/**
 * `Record` demands a side for each size, so a new size doesn't compile without one.
 */
const sides: Record<VerifiedBadgeSize, number> = { small: 12, medium: 16, large: 20 };

/** Marks a food with values from the food database, not from another user. */
export const FoodVerifiedBadge = ({ size = VerifiedBadgeSize.Small }: { size?: VerifiedBadgeSize }) => (
  <Image
    accessibilityLabel="Verified"
    source={servingImages.verified}
    style={{ width: sides[size], height: sides[size], tintColor: colorTable.colors.lightBlue }}
  />
);

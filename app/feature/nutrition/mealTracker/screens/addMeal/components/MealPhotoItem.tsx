import { Image as PlatformImage, StyleSheet, useWindowDimensions, View } from 'react-native';
import { formatServingFractionLabel } from '@/common/nutrition/fractions';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { openServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { ariaState } from '@/ui/buttons/ariaState';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import type { CachedSource } from '@/ui/images/ImageCache';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The width of a tile, in percent of the window's width, or of the column's width on a tablet. */
const MEAL_PHOTO_ITEM_WIDTH_PERCENTAGE = 46;
export const useMealPhotoWidth = () =>
  (Math.min(useWindowDimensions().width, BreakPoint.LG) / 100) * MEAL_PHOTO_ITEM_WIDTH_PERCENTAGE;
/** The maximum height of a tile. On a tablet, square tiles would be so high that only a few meals fit. */
const MAX_HEIGHT = 300;

type Props = {
  title: string;
  subtitle: string;
  imageSource?: CachedSource;
  /** The foods of the meal, for a meal without a photo. */
  content?: string;
  isSelected: boolean;
  /** The selected number of servings. */
  multiplier: number;
  onSelectMeal: () => void;
  onDeselectMeal: () => void;
  onImagePress: () => void;
  onMultiplierChange: (multiplier: number) => void;
};

/** A tile with the photo of a meal. A press on the photo opens the meal, and a press on the circle selects it. */
export const MealPhotoItem = ({
  title,
  subtitle,
  imageSource,
  content,
  isSelected,
  multiplier,
  onSelectMeal,
  onDeselectMeal,
  onImagePress,
  onMultiplierChange,
}: Props) => {
  const theme = useTheme();
  const size = useMealPhotoWidth();
  const accessibilityLabel = [title, subtitle].filter(Boolean).join(', ');
  const state = { checked: isSelected };
  return (
    <View style={[styles.tile, { width: size }]}>
      <View
        style={[
          styles.frame,
          { height: Math.min(size, MAX_HEIGHT) },
          isSelected && { borderColor: getButtonColor(theme) },
        ]}
      >
        <Touchable accessibilityLabel={accessibilityLabel} onPress={onImagePress} style={styles.picture}>
          {imageSource ? (
            <Image
              defaultSource={mealTrackerImages.mealThumbnailPlaceholder}
              resizeMode="cover"
              source={imageSource}
              style={styles.picture}
            />
          ) : (
            <View style={styles.blank}>
              <PlatformImage source={mealTrackerImages.mealThumbnailPlaceholder} />
              {content && (
                <AnimatedLabel numberOfLines={2} style={styles.content}>
                  {content}
                </AnimatedLabel>
              )}
            </View>
          )}
        </Touchable>
        <Touchable
          {...ariaState(state)}
          accessibilityLabel={accessibilityLabel}
          accessibilityRole="checkbox"
          accessibilityState={state}
          hitSlop={8}
          onPress={isSelected ? onDeselectMeal : onSelectMeal}
          style={styles.pick}
        >
          <View style={[styles.circle, isSelected && { borderColor: white, backgroundColor: getButtonColor(theme) }]}>
            {isSelected && <Icon color={getButtonTextColor(theme)} icon={icons.faCheck} iconSize={IconSize.Small} />}
          </View>
        </Touchable>
        {isSelected && (
          <Touchable
            hitSlop={8}
            onPress={() => openServingFractionsPickerSheet({ selectedValue: multiplier, onApply: onMultiplierChange })}
            style={styles.servings}
          >
            <AnimatedLabel style={styles.servingsText}>{formatServingFractionLabel(multiplier)}</AnimatedLabel>
          </Touchable>
        )}
      </View>
      <AnimatedLabel numberOfLines={1} style={styles.title}>
        {title}
      </AnimatedLabel>
      <AnimatedLabel numberOfLines={1} style={styles.subtitle}>
        {subtitle}
      </AnimatedLabel>
    </View>
  );
};

const { black2, cameraControlsBackground, gray17, modalBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  tile: { marginBottom: 16 },
  frame: { overflow: 'hidden', borderWidth: 2, borderRadius: 8, borderColor: black2, backgroundColor: black2 },
  picture: { width: '100%', height: '100%' },
  blank: { alignItems: 'center', justifyContent: 'center', height: '100%', paddingHorizontal: 12 },
  content: { fontSize: 13, textAlign: 'center', color: gray17 },
  pick: { position: 'absolute', top: 0, right: 0, padding: 8 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderWidth: 2,
    borderRadius: 14,
    borderColor: white,
    backgroundColor: modalBackground,
  },
  servings: {
    position: 'absolute',
    bottom: 8,
    left: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: cameraControlsBackground,
  },
  servingsText: { fontSize: 13, fontWeight: '500', color: white },
  title: { marginTop: 8, fontSize: 15, fontWeight: '500', color: white },
  subtitle: { fontSize: 13, color: gray17 },
});

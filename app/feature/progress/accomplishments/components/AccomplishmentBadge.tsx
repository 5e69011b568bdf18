import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { badgeImages } from '@/feature/progress/accomplishments/images';
import { ACCOMP_TYPES, type AccomplishmentType, type IconType } from '@/feature/progress/accomplishments/types';
import { NumericLabel } from '@/ui/text/NumericLabel';

/** Width and height of the small badge. */
export const ACCOMPLISHMENT_BADGE_WIDTH = 57;

/**
 * Returns a function for the font size of a badge's number: the more digits, the smaller. The digits of the redesigned look are
 * wider, so they get a smaller size.
 */
const sizeOf = (tens: number, hundreds: number, thousands: number) => ({
  size: (value: number, redesign: boolean) => {
    const size = value < 100 ? tens : value < 1000 ? hundreds : thousands;
    return redesign ? Math.round(size * (value < 100 ? 0.9 : 0.75)) : size;
  },
});
export const badgeFontSize = sizeOf(31, 27, 20);
export const mediumBadgeFontSize = sizeOf(40, 40, 32);

type Measures = {
  box: number;
  picture: number;
  fontSize: typeof badgeFontSize;
  /** Distance between the upper edges of the badge and of its number. */
  numberTop: number;
  activity: number;
  activityTop: number;
};
const small: Measures = {
  box: ACCOMPLISHMENT_BADGE_WIDTH,
  picture: 56,
  fontSize: badgeFontSize,
  numberTop: 0,
  activity: 12,
  activityTop: 32,
};
const medium: Measures = {
  box: 90,
  picture: 90,
  fontSize: mediumBadgeFontSize,
  numberTop: 5,
  activity: 20,
  activityTop: 50,
};

type NumberProps = { value: number; color: string; measures: Measures };

const BadgeNumber = ({ value, color, measures: { fontSize, numberTop } }: NumberProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const themeColor = useTheme().accomplishment.badge.text?.color;
  const size = fontSize.size(value, allowTotalRedesign);
  // The redesigned look has smaller numbers. Move them down by half the difference, so that they stay in the middle of the
  // badge.
  const top = numberTop + (fontSize.size(value, false) - size) / 2;
  return (
    <NumericLabel
      allowFontScaling={false}
      numberOfLines={1}
      style={[styles.number, { top, fontSize: size, color: themeColor ?? color }, allowTotalRedesign && styles.narrow]}
    >
      {value}
    </NumericLabel>
  );
};

type Props = {
  icon: IconType;
  type: AccomplishmentType;
  /** The number on the badge: a count, a milestone, or the days of a streak. */
  total?: number;
  streak?: number;
  /** The activity of a cardio milestone. Its icon is drawn on the badge. */
  itemID?: number | null;
};

const { workout, habit } = colorTable.summary.number;

const Badge = ({ icon, type, total, streak, itemID, measures }: Props & { measures: Measures }) => {
  const { box, picture, activity, activityTop } = measures;
  const activityIcon = type === ACCOMP_TYPES.CARDIO_MILESTONE && itemID ? calendarIcons[itemID] : undefined;
  return (
    <View style={[styles.badge, { width: box, height: box }]}>
      <Image
        resizeMode="contain"
        source={badgeImages[icon] ?? badgeImages.goalHit}
        style={{ width: picture, height: picture }}
      />
      {!!total && <BadgeNumber color={workout} measures={measures} value={total} />}
      {activityIcon && (
        <Image
          resizeMode="contain"
          source={activityIcon}
          style={[styles.activity, { top: activityTop, width: activity, height: activity }]}
        />
      )}
      {!!streak && <BadgeNumber color={habit} measures={measures} value={streak} />}
    </View>
  );
};

/** A badge: a picture for an accomplishment, with a number on it. */
export const AccomplishmentBadge = (props: Props) => <Badge {...props} measures={small} />;
export const AccomplishmentMediumBadge = (props: Props) => <Badge {...props} measures={medium} />;

const styles = StyleSheet.create({
  badge: { alignItems: 'center', borderRadius: 8, overflow: 'hidden' },
  number: { position: 'absolute', left: 0, right: 0, textAlign: 'center' },
  /** The redesigned look has no narrow font. So reduce the space between digits, to fit three of them on the badge. */
  narrow: { letterSpacing: -1.5, fontWeight: '500' },
  activity: { position: 'absolute', alignSelf: 'center', tintColor: colorTable.colors.green4 },
});

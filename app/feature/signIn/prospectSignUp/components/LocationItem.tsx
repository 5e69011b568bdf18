/*
 * Builds the rows for the list of clubs: an icon, the name, the address, an optional distance and
 * a check box. A factory takes the look once and returns a component, so both looks share their
 * layout and behaviour and differ only in the icon and two colours. The row itself isn't
 * pressable; the choice goes through the check box.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { ChoiceMark } from '@/feature/signIn/prospectSignUp/components/ChoiceMark';
import { prospectSignUpImages } from '@/feature/signIn/prospectSignUp/images';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  description: string;
  distance?: number | null;
  unitDistance?: string;
  isChosen: boolean;
  onPress: () => void;
};
type Look = { icon: ImageSourcePropType; backgroundColor?: string; distanceColor?: string };

/**
 * Call this at module level only. Each call creates a new component type, so calling it while
 * rendering would make React mount the rows anew each time.
 */
const buildItem =
  ({ icon, backgroundColor, distanceColor }: Look) =>
  ({ title, description, distance, unitDistance, isChosen, onPress }: Props) => {
    const tintColor = getButtonColor(useTheme());
    // The distance needs both a non-zero number and a unit. The `!!` turns a 0 into false; a bare
    // 0 would be rendered outside a text component, which React Native rejects.
    return (
      <View style={[styles.row, { backgroundColor }]}>
        <Image source={icon} style={[styles.icon, { tintColor }]} />
        <View style={styles.texts}>
          <AnimatedLabel numberOfLines={2} style={styles.title}>
            {title}
          </AnimatedLabel>
          <AnimatedLabel numberOfLines={2} style={styles.description}>
            {description}
          </AnimatedLabel>
          {!!distance && !!unitDistance && (
            <AnimatedLabel style={[styles.distance, { color: distanceColor }]}>
              {strings.findAClub.distance(distance, unitDistance)}
            </AnimatedLabel>
          )}
        </View>
        <ChoiceMark
          accessibilityLabel={title}
          hitSlop={10}
          isChosen={isChosen}
          onPress={onPress}
          testID={`choose ${title}`}
        />
      </View>
    );
  };

/**
 * These constants must come before the calls of `buildItem` below, which read them while the
 * module loads. The styles can follow later, because they are read only when a row renders.
 */
const { black4, gray4, gray18, white } = colorTable.colors;

/** The row of a club, with a check box. */
export const LocationItem = buildItem({ icon: prospectSignUpImages.location });
export const LocationItemReImagine = buildItem({
  icon: prospectSignUpImages.locationReImagine,
  backgroundColor: white,
  distanceColor: black4,
});

/**
 * `flex: 1` on the texts makes a long name wrap between the icon and the check box instead of
 * pushing the check box out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: gray18,
  },
  icon: { width: 24, height: 24 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 17, fontWeight: '600' },
  description: { fontSize: 13, color: gray4 },
  distance: { fontSize: 13 },
});

import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { toggleFavoriteLocation } from '@/feature/schedule/club/actions';
import { clubImages } from '@/feature/schedule/club/images';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/** The button that marks a club as a favorite. It changes after the server has confirmed. */
export const FavoriteButton = ({ club: { id, name, isFavorite = false } }: { club: ClubLocation }) => {
  const dispatch = useDispatch();
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityLabel={`${strings.findAClub.favorite}, ${name}`}
      accessibilityRole="checkbox"
      aria-checked={isFavorite}
      onPress={() => dispatch(toggleFavoriteLocation(id, isFavorite))}
      style={styles.button}
      testID={getTestID(TEST_ID.CLUBS.FAVORITE, name)}
    >
      <Image source={isFavorite ? clubImages.heartFilled : clubImages.heart} style={[styles.heart, { tintColor }]} />
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  heart: { width: 24, height: 24 },
});

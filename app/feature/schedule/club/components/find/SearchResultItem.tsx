import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { units } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { FavoriteButton } from '@/feature/schedule/club/components/info/FavoriteButton';
import { clubImages } from '@/feature/schedule/club/images';
import { buildAddress } from '@/feature/schedule/club/selectors';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Cp, H6 } from '@/ui/text/Typography';

export const ClubDistance = ({ distance }: Pick<ClubLocation, 'distance'>) => {
  const { unitDistance } = useAppSelector(units);
  return Boolean(distance) && <Cp style={styles.gray}>{strings.findAClub.distance(distance ?? 0, unitDistance)}</Cp>;
};

/** A club in the list. */
export const SearchResultItem = ({ club, onPress }: { club: ClubLocation; onPress: () => void }) => (
  <View style={styles.row}>
    <Touchable onPress={onPress} style={styles.club}>
      <Image source={clubImages.marker} style={[styles.marker, { tintColor: getButtonLinkTextColor(useTheme()) }]} />
      <View style={styles.texts}>
        <H6 numberOfLines={2}>{club.name}</H6>
        <Cp numberOfLines={2} style={styles.gray}>
          {buildAddress(club)}
        </Cp>
        <ClubDistance distance={club.distance} />
      </View>
    </Touchable>
    <FavoriteButton club={club} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 8 },
  club: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, paddingRight: 8 },
  marker: { width: 24, height: 24 },
  texts: { flex: 1, gap: 2 },
  gray: { color: colorTable.colors.grayText },
});

import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { InfoItemBase } from '@/feature/schedule/club/components/info/InfoItemBase';
import { clubImages } from '@/feature/schedule/club/images';
import { getPosition } from '@/feature/schedule/club/places';
import { buildAddress } from '@/feature/schedule/club/selectors';
import type { ClubLocation, Position } from '@/feature/schedule/club/types';
import { hasMap } from '@/platform/map/hasMap';
import { MapView } from '@/platform/map/MapView';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

const { getDirections, locationType } = strings.moreMenu;
const { MAP_VIEW } = TEST_ID.CLUBS;
const SPAN = 0.012;

const Directions = () => (
  <Image
    source={clubImages.directions}
    style={[styles.directions, { tintColor: getButtonLinkTextColor(useTheme()) }]}
  />
);

/**
 * Shows the club in the centre of a map, below an arrow. The arrow lies over the map and isn't a map pin, because
 * Android never loads the image inside a pin.
 */
const ClubMapView = ({ position }: { position: Position }) => (
  <View style={styles.map}>
    <MapView
      isStill
      labelInsets={{ bottom: 10, right: 10 }}
      region={{ ...position, latitudeDelta: SPAN, longitudeDelta: SPAN }}
    />
    <View style={[styles.disc, styles.onMap]}>
      <Directions />
    </View>
  </View>
);

type Props = {
  club: ClubLocation;
  /** True to show a map on the button. If the screen already has a map, the button shows only an arrow. */
  showMap?: boolean;
};

/** The club's address, and a button that opens the directions. */
export const ClubAddress = ({ club, showMap }: Props) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  const address = buildAddress(club);
  const position = club.type === locationType.physical ? getPosition(club) : undefined;
  if (!address && !position) return null;
  return (
    <InfoItemBase icon={icons.farLocationDot}>
      <Sp style={styles.address}>{address}</Sp>
      {position && (
        <Touchable
          accessibilityLabel={getDirections}
          onPress={() => externalLinks.openMap(position.latitude, position.longitude, club.name)}
          testID={getTestID(MAP_VIEW)}
        >
          {showMap && hasMap() ? (
            <View style={styles.place}>
              <ClubMapView position={position} />
              <Sp style={[styles.link, { color: linkColor }]}>{getDirections}</Sp>
            </View>
          ) : (
            <View style={styles.disc}>
              <Directions />
            </View>
          )}
        </Touchable>
      )}
    </InfoItemBase>
  );
};

const { dashboardBg, white } = colorTable.colors;

const styles = StyleSheet.create({
  address: { flex: 1, paddingVertical: 10 },
  place: { alignItems: 'center', gap: 4, paddingVertical: 10 },
  link: { fontSize: 14 },
  map: {
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 44,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  disc: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: dashboardBg,
  },
  onMap: { width: 30, height: 30, backgroundColor: white, boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)' },
  directions: { width: 16, height: 16 },
});

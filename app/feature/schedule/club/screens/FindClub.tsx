import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { BottomClubInfo } from '@/feature/schedule/club/components/find/BottomClubInfo';
import { ClubList } from '@/feature/schedule/club/components/find/ClubList';
import { ClubPin } from '@/feature/schedule/club/components/find/ClubPin';
import { FloatingButton } from '@/feature/schedule/club/components/find/FloatingButton';
import { clubImages } from '@/feature/schedule/club/images';
import { aboveCard, getPosition, searchClubs } from '@/feature/schedule/club/places';
import { currentUserLocation, getClub } from '@/feature/schedule/club/selectors';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { useClubs } from '@/feature/schedule/club/useClubs';
import { getUserLocation } from '@/platform/location/location';
import { hasMap } from '@/platform/map/hasMap';
import { MapPin } from '@/platform/map/MapPin';
import { MapView } from '@/platform/map/MapView';
import type { MapHandle } from '@/platform/map/types';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';

const { list, map: mapText, myClub, myPosition } = strings.findAClub;
const { findAClub, searchPlaceholder } = strings.findAClassTexts;

/**
 * Shows the clubs of the business on a map or as a list. Starts with the member's own club on the map, or with the list if the
 * device has no map.
 */
export const FindClub = () => {
  const isMapped = hasMap();
  const clubs = useClubs();
  const homeID = useAppSelector(getClub)?.id;
  const showsOwnPosition = useAppSelector(currentUserLocation) !== undefined && isMapped;
  const map = useRef<MapHandle>(null);
  const [search, setSearch] = useState('');
  const [isListed, setListed] = useState(!isMapped);
  /** `undefined` until the user selects a club. `null` after a press on an empty part of the map. */
  const [chosenID, setChosenID] = useState<number | null>();

  const home = clubs.find(({ id }) => id === homeID);
  const selected = chosenID === undefined ? home : clubs.find(({ id }) => id === chosenID);
  const first = [home, ...clubs].flatMap((club) => (club && getPosition(club)) ?? []).at(0);

  const showMap = () => {
    Keyboard.dismiss();
    setListed(false);
  };
  const choose = (club: ClubLocation) => {
    setChosenID(club.id);
    showMap();
    const position = getPosition(club);
    if (position) map.current?.moveTo(aboveCard(position));
  };
  const showOwnPosition = async () => {
    const position = await getUserLocation();
    if (position) map.current?.moveTo(aboveCard(position));
  };
  /** Returns to the initial view, the map or the list. Returns false if it is already shown. */
  const goBack = () => {
    if (isListed !== isMapped) return false;
    Keyboard.dismiss();
    setListed(!isMapped);
    return true;
  };
  const toggle = isListed ? (
    isMapped && <NavbarText onPress={showMap} text={mapText} />
  ) : (
    <NavbarText onPress={() => setListed(true)} text={list} />
  );

  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={goBack} />
      <Header {...buildHeaderProps({ headerTitle: findAClub, headerLeft: <BackButton />, headerRight: toggle })} />
      <View style={styles.search}>
        <SearchBar
          onChangeText={(text) => {
            setSearch(text);
            setListed(true);
          }}
          onFocus={() => setListed(true)}
          placeholder={searchPlaceholder}
          value={search}
        />
      </View>
      <View style={styles.map}>
        {first && (
          <MapView
            onPress={() => setChosenID(null)}
            ref={map}
            region={aboveCard(first)}
            showsOwnPosition={showsOwnPosition}
          >
            {clubs.map((club) => {
              const position = getPosition(club);
              const isSelected = club === selected;
              return (
                position && (
                  <MapPin
                    isSelected={isSelected}
                    key={club.id}
                    label={club.name}
                    onPress={() => choose(club)}
                    position={position}
                  >
                    <ClubPin isSelected={isSelected} />
                  </MapPin>
                )
              );
            })}
          </MapView>
        )}
        <View style={styles.over}>
          {/* If no club's details are shown below the buttons, leave room for the system's buttons. */}
          <SafeAreaView edges={selected ? [] : ['bottom']} style={styles.buttons}>
            {showsOwnPosition && (
              <FloatingButton
                icon={clubImages.myPosition}
                name={myPosition}
                onPress={showOwnPosition}
                testID={TEST_ID.CLUBS.MY_LOCATION}
              />
            )}
            {home && (
              <FloatingButton
                icon={clubImages.homeClub}
                name={myClub}
                onPress={() => choose(home)}
                testID={TEST_ID.CLUBS.CLUB_LOCATION}
              />
            )}
          </SafeAreaView>
          {selected && <BottomClubInfo club={selected} key={selected.id} />}
        </View>
        {(isListed || (isMapped && !first)) && <ClubList clubs={searchClubs(clubs, search)} onChoose={choose} />}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  search: { ...column, paddingHorizontal: 16 },
  map: { flex: 1, overflow: 'hidden' },
  over: { position: 'absolute', right: 0, bottom: 0, left: 0, pointerEvents: 'box-none' },
  buttons: { alignSelf: 'flex-end', gap: 12, padding: 16, pointerEvents: 'box-none' },
});

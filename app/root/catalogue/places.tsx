import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { MapPin } from '@/platform/map/MapPin';
import { MapView } from '@/platform/map/MapView';
import type { MapHandle } from '@/platform/map/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Icon, IconSize } from '@/ui/images/icon/Icon';

const clubs = [
  { name: 'East Pier', latitude: 47.6045, longitude: -122.3401 },
  { name: 'Old Town', latitude: 47.5989, longitude: -122.3318 },
  { name: 'Lighthouse Point', latitude: 47.6612, longitude: -122.3921 },
];
const [pier] = clubs;

/** A map with pins, and a static map. */
export const Places = () => {
  const map = useRef<MapHandle>(null);
  const [selected, setSelected] = useState('');
  return (
    <View style={styles.column}>
      <LinkButton
        text="To the pier"
        onPress={() => map.current?.moveTo({ ...pier, latitudeDelta: 0.015, longitudeDelta: 0.0121 })}
      />
      <View style={styles.map}>
        <MapView
          ref={map}
          region={{ latitude: 47.63, longitude: -122.36, latitudeDelta: 0.1, longitudeDelta: 0.1 }}
          showsOwnPosition
          onPress={() => setSelected('')}
        >
          {clubs.map((club) => (
            <MapPin
              key={club.name}
              label={club.name}
              position={club}
              isSelected={club.name === selected}
              onPress={() => setSelected(club.name)}
            >
              <Icon
                icon={icons.farLocationDot}
                iconSize={IconSize.Large}
                color={club.name === selected ? colors.red[600] : colors.blue[600]}
              />
            </MapPin>
          ))}
        </MapView>
      </View>
      <View style={styles.still}>
        <MapView region={{ ...pier, latitudeDelta: 0.012, longitudeDelta: 0.012 }} isStill>
          <MapPin anchor="middle" label={pier.name} position={pier}>
            <View style={styles.disc} />
          </MapPin>
        </MapView>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { gap: 8, paddingHorizontal: 16 },
  map: { height: 480 },
  still: { width: 90, height: 90, borderRadius: 45, overflow: 'hidden' },
  disc: { width: 30, height: 30, borderRadius: 15, backgroundColor: colors.white },
});

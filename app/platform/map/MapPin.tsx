import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Marker } from 'react-native-maps';
import { system } from '@/platform/system/system';
import type { MapPinProps } from './types';

/** Milliseconds in which a pin's picture has surely been drawn. */
const DRAWN = 500;

/** Something at a place of a `MapView`. */
export const MapPin = ({ position, anchor = 'foot', label, isSelected, onPress, children }: MapPinProps) => {
  // The map takes a picture of the pin. Taking it again and again makes maps of many pins slow.
  const [drawn, setDrawn] = useState<typeof children>();
  useEffect(() => {
    const timer = setTimeout(() => setDrawn(children), DRAWN);
    return () => clearTimeout(timer);
  }, [children]);
  // Apple's maps put the middle of a pin on its place, and take no anchor.
  const [height, setHeight] = useState(0);
  return (
    <Marker
      // Android heeds only the `zIndex` that a pin begins with.
      key={system.isAndroid && isSelected ? 'selected' : 'pin'}
      coordinate={position}
      anchor={{ x: 0.5, y: anchor === 'foot' ? 1 : 0.5 }}
      centerOffset={{ x: 0, y: anchor === 'foot' ? -height / 2 : 0 }}
      zIndex={isSelected ? 1 : 0}
      tracksViewChanges={drawn !== children}
      onPress={onPress}
    >
      <View
        accessible
        accessibilityRole={onPress ? 'button' : 'image'}
        accessibilityLabel={label}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </Marker>
  );
};

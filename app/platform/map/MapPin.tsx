import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Marker } from 'react-native-maps';
import { system } from '@/platform/system/system';
import type { MapPinProps } from './types';

/** In milliseconds. By this time after a change, the content of a pin has been drawn. */
const DRAWN = 500;

/** A pin on a `MapView`, which can show any content. */
export const MapPin = ({ position, anchor = 'foot', label, isSelected, onPress, children }: MapPinProps) => {
  // The map shows a snapshot of the pin's content. It takes new snapshots only until the content has been drawn, because
  // constant snapshots make maps with many pins slow.
  const [drawn, setDrawn] = useState<typeof children>();
  useEffect(() => {
    const timer = setTimeout(() => setDrawn(children), DRAWN);
    return () => clearTimeout(timer);
  }, [children]);
  // Apple's maps ignore `anchor` and put the middle of a pin on its position, so the pin is moved up by half its height.
  const [height, setHeight] = useState(0);
  return (
    <Marker
      // Android reads `zIndex` only when a pin is created, so the new key creates it again.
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

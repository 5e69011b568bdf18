import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import NativeMap from 'react-native-maps';
import { hasMap } from './hasMap';
import type { MapViewProps } from './types';

/** The phone's own map, if it has one. */
export const MapView = ({
  ref,
  region,
  isStill = false,
  showsOwnPosition,
  labelInsets,
  onPress,
  children,
}: MapViewProps) => {
  const map = useRef<NativeMap>(null);
  useImperativeHandle(ref, () => ({ moveTo: (next) => map.current?.animateToRegion(next) }));
  if (!hasMap()) return null;
  return (
    <NativeMap
      ref={map}
      style={StyleSheet.absoluteFill}
      initialRegion={region}
      zoomEnabled={!isStill}
      scrollEnabled={!isStill}
      rotateEnabled={false}
      pitchEnabled={false}
      toolbarEnabled={false}
      showsMyLocationButton={false}
      moveOnMarkerPress={false}
      showsUserLocation={showsOwnPosition}
      legalLabelInsets={labelInsets && { top: 0, left: 0, ...labelInsets }}
      // On iPhones, the map also gets the presses on its pins.
      onPress={({ nativeEvent }) => nativeEvent.action !== 'marker-press' && onPress?.()}
    >
      {children}
    </NativeMap>
  );
};

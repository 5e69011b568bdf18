import { use, useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { Pressable, View } from 'react-native';
import { PinBoard, type Pinned } from './pinBoard';
import type { MapPinProps } from './types';

/** A pin on a `MapView`, which can show any content. */
export const MapPin = ({ position, anchor = 'foot', label, isSelected = false, onPress, children }: MapPinProps) => {
  const pin = use(PinBoard);
  const [element] = useState(() => document.createElement('div'));
  const pinned = useRef<Pinned>(undefined);
  const { latitude, longitude } = position;

  useEffect(() => {
    const made = pin?.(element, { latitude: 0, longitude: 0 });
    pinned.current = made;
    return made?.remove;
  }, [pin, element]);
  useEffect(() => pinned.current?.move({ latitude, longitude }), [latitude, longitude]);
  useEffect(() => pinned.current?.raise(isSelected), [isSelected]);

  element.style.cssText = `position: absolute; pointer-events: ${onPress ? 'auto' : 'none'}; transform: translate(-50%, ${anchor === 'foot' ? -100 : -50}%)`;
  return createPortal(
    onPress ? (
      <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress}>
        {children}
      </Pressable>
    ) : (
      <View accessibilityRole="image" accessibilityLabel={label}>
        {children}
      </View>
    ),
    element,
  );
};

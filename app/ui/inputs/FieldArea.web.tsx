import { View } from 'react-native';
import type { FieldAreaProps } from '@/ui/inputs/FieldArea';

/** Becomes a `<label>`, whose field the browser itself gives the focus. */
const label: object = { role: 'label' };

export const FieldArea = ({ disabled, style, children }: FieldAreaProps) => (
  <View {...label} style={[style, { pointerEvents: disabled ? 'none' : 'auto' }]}>
    {children}
  </View>
);

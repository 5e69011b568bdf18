import { View } from 'react-native';
import type { FieldAreaProps } from '@/ui/inputs/FieldArea';

/** Renders a `<label>`, so that the browser gives the focus to its field. */
const label: object = { role: 'label' };

export const FieldArea = ({ disabled, style, children }: FieldAreaProps) => (
  <View {...label} style={[style, { pointerEvents: disabled ? 'none' : 'auto' }]}>
    {children}
  </View>
);

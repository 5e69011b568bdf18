import { useWindowDimensions } from 'react-native';
import { withProps } from '@/ui/screen/withProps';

/** Gives a component the window's size as `dimensions`, and draws it anew when that changes. */
export const withDimensions = withProps('withDimensions', () => ({ dimensions: useWindowDimensions() }));

import { useWindowDimensions } from 'react-native';
import { withProps } from '@/ui/screen/withProps';

/** Passes the size of the window to a component as `dimensions`, and renders the component again when the size changes. */
export const withDimensions = withProps('withDimensions', () => ({ dimensions: useWindowDimensions() }));

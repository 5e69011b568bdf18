import type { RootState } from '@/core/store/state';

export const connectedLocations = ({ classes }: RootState) => classes.locations;
export const getSelectedLocation = ({ classes }: RootState) => classes.selectedLocation ?? classes.locations.at(0);
export const getExternalApplicationID = (state: RootState) => getSelectedLocation(state)?.externalApplicationID;

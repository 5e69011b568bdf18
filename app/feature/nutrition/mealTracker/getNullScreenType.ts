/** Selects the empty screen of a list: one if the client has no meals, and another if a search or filter has no results. */
export const getNullScreenType = (total: number, searchTerm: string, filtersNumber = 0) => {
  const isNarrowed = searchTerm !== '' || filtersNumber > 0;
  return { showInitialNullScreen: total === 0 && !isNarrowed, showSearchNullScreen: total === 0 && isNarrowed };
};

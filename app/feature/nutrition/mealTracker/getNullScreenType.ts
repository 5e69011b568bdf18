/** Which empty screen a list of meals shows: one for a client who has none, another for a search that found none. */
export const getNullScreenType = (total: number, searchTerm: string, filtersNumber = 0) => {
  const isNarrowed = searchTerm !== '' || filtersNumber > 0;
  return { showInitialNullScreen: total === 0 && !isNarrowed, showSearchNullScreen: total === 0 && isNarrowed };
};

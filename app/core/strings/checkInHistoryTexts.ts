/**
 * Holds two differently worded header titles for the check-in history.
 */
export const checkInHistoryTexts = {
  headerTitle: 'Check-in history',
  headerTitleReimagine: 'Check in History',
};

export const noteEditorImages = {
  unflagged: require('@/assets/made/noteEditor/icUnflaged.png'),
  flagged: require('@/assets/made/noteEditor/icFlaged.png'),
};

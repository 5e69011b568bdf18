/**
 * The icons of the import lists. The bundler needs each `require` path as a literal string.
 */
export const importScreenImages = {
  folderIcon: require('@/assets/made/importScreen/folder.png'),
  programIcon: require('@/assets/made/importScreen/program.png'),
  clientTrainingPhase: require('@/assets/made/importScreen/phase.png'),
  kettlebellIcon: require('@/assets/made/importScreen/workout.png'),
};

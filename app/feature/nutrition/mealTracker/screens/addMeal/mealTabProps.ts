/** Props of the tabs with lists. */
export type MealTabProps = {
  onOpenCameraTab: () => void;
  onClose: () => void;
  /** The dates for which meals are added. */
  dates: string[];
  /** The day that is open on the screen behind this one. */
  viewedDate: string;
};

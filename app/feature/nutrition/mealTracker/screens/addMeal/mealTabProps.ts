/** Props of the tabs with lists. */
export type MealTabProps = {
  onOpenCameraTab: () => void;
  onClose: () => void;
  /** The dates for which meals are added. */
  dates: string[];
  /** The day on the screen below. */
  viewedDate: string;
};

/** What each way to add a meal that shows a list is given. */
export type MealTabProps = {
  onOpenCameraTab: () => void;
  onClose: () => void;
  /** The days that the meals are for. */
  dates: string[];
  /** The day from which meals are added. */
  viewedDate: string;
};

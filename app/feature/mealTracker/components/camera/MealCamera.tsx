import type { MealPhoto } from '@/feature/mealTracker/types';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

type Props = {
  onGetPhoto: (photo: MealPhoto) => void;
  onClose: () => void;
  onSkip?: () => void;
  showCalendar?: boolean;
};

/** Stands until the camera is built. */
export const MealCamera = ({ onClose }: Props) => <Header headerLeft={<CloseButton onPress={onClose} />} />;

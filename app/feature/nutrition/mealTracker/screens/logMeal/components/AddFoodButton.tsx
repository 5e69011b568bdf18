import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';

type Props = {
  onPress: () => void;
  /** There is no food yet. */
  isFirst?: boolean;
};

const { addFoodTitle, addMoreFood } = strings.mealTrackerStrings.mealDetails;

/** Adds foods to a meal or recipe that is being put together. */
export const AddFoodButton = ({ onPress, isFirst = false }: Props) => (
  <LinkButton
    onPress={onPress}
    text={(isFirst ? addFoodTitle : addMoreFood).toUpperCase()}
    textStyle={{ paddingVertical: 12, fontSize: 13, fontWeight: '500' }}
  />
);

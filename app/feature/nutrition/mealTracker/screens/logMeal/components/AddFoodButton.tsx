import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';

type Props = {
  onPress: () => void;
  /** Whether the meal has no food yet. */
  isFirst?: boolean;
};

const { addFoodTitle, addMoreFood } = strings.mealTrackerStrings.mealDetails;

/** The button to add foods to a new meal or recipe. */
export const AddFoodButton = ({ onPress, isFirst = false }: Props) => (
  <LinkButton
    onPress={onPress}
    text={(isFirst ? addFoodTitle : addMoreFood).toUpperCase()}
    textStyle={{ paddingVertical: 12, fontSize: 13, fontWeight: '500' }}
  />
);

import { View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';

/** Space at the end of a recipe, so that the floating buttons don't cover it. */
export const RecipeFooter = ({ forcedPadding = false }: { forcedPadding?: boolean }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  return <View style={{ height: isTrainer ? (forcedPadding ? 60 : 0) : 120 }} />;
};

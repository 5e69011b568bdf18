import { View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';

/** Room at the end of a recipe, above which the floating buttons stand. */
export const RecipeFooter = ({ forcedPadding = false }: { forcedPadding?: boolean }) => {
  const isTrainer = useAppSelector(User.isTrainer);
  return <View style={{ height: isTrainer ? (forcedPadding ? 60 : 0) : 120 }} />;
};

import { strings } from '@/core/strings/strings';
import { RemoveButton } from '@/ui/buttons/RemoveButton';

export const RemoveFilter = ({ onPress }: { onPress: () => void }) => (
  <RemoveButton onPress={onPress} text={strings.removeFilter.removeThisFilter} />
);

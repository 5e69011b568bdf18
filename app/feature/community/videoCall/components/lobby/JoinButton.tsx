import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';

const { joinVideoCall } = videoCallTexts.buttonText;

type Props = { disabled: boolean; onPress: () => void };

export const JoinButton = ({ disabled, onPress }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return allowTotalRedesign ? (
    <FilledButton buttonStyle={wide} disabled={disabled} onPress={onPress} size={ButtonStyles.Sizes.ExtraLarge}>
      {joinVideoCall}
    </FilledButton>
  ) : (
    <PrimaryButton
      buttonStyle={disabled && styles.disabled}
      disabled={disabled}
      onPress={onPress}
      text={joinVideoCall.toUpperCase()}
    />
  );
};

const wide = { size: { minWidth: 300, alignSelf: 'center' } } as const;
const styles = StyleSheet.create({ disabled: { opacity: 0.5 } });

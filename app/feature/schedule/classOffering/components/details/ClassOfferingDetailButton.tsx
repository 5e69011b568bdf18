import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';
import { useBooking } from '@/feature/schedule/classOffering/components/details/useBooking';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { column } from '@/ui/screen/screenSize';
import { Cp } from '@/ui/text/Typography';

const { bookNow } = strings.classOfferingTexts.buttonAction;

/** Books the class. Shows a message below if the class can't be booked. */
export const ClassOfferingDetailButton = ({ offering }: { offering: ClassOffering }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { book, isDisabled, message } = useBooking(offering);
  return (
    <View style={styles.block}>
      <TalkingHeadPosition padding={16} />
      <FilledButton disabled={isDisabled} onPress={book} size="ExtraLarge">
        {allowTotalRedesign ? bookNow : bookNow.toUpperCase()}
      </FilledButton>
      {!!message && <Cp style={[styles.message, allowTotalRedesign && styles.light]}>{message}</Cp>}
    </View>
  );
};

const { gray18, grayText } = colorTable.colors;

const styles = StyleSheet.create({
  block: { ...column, gap: 10, padding: 16 },
  message: { textAlign: 'center', color: grayText },
  light: { color: gray18 },
});

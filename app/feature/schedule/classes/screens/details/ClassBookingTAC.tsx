import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Sp } from '@/ui/text/Typography';

/** The terms that the member accepts by booking the class. */
export const ClassBookingTAC = ({ route: { params } }: ScreenProps<'ClassBookingTAC'>) => {
  const terms = params?.selectedEvent?.termsAndConditions;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.findAClassTexts.classDetails.termsAndConditions,
          headerLeft: <BackButton />,
        })}
      />
      {!!terms && (
        <>
          <HideTalkingHead />
          <ScrollView contentContainerStyle={styles.text}>
            <Sp>{terms}</Sp>
          </ScrollView>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  text: { padding: 16 },
});

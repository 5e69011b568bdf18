import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Sp } from '@/ui/text/Typography';

/** The terms that the member accepts by booking the class. */
export const ClassBookingTACReimagine = ({ route: { params } }: ScreenProps<'ClassBookingTACReimagine'>) => {
  const terms = params?.selectedEvent?.termsAndConditions;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.findAClassReimagineTexts.classDetails.termsAndConditions,
          headerLeft: <BackButton />,
        })}
      />
      {!!terms && (
        <>
          <HideTalkingHead />
          <Card>
            <ScrollView contentContainerStyle={styles.text}>
              <Sp>{terms}</Sp>
            </ScrollView>
          </Card>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.settingsBackgroundReimagine },
  text: { padding: 16 },
});

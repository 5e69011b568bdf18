import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import { Sp } from '@/ui/text/Typography';

const { generalTerms, termsAndConditions } = strings.findAClassTexts.classDetails;

/** The general terms for the classes of all clubs. */
export const BookingClassTermsAndConditions = () => (
  <View style={styles.screen}>
    <Header {...buildHeaderProps({ headerTitle: termsAndConditions.trim(), headerLeft: <BackButton /> })} />
    <ScrollView contentContainerStyle={styles.text}>
      <Sp>{generalTerms}</Sp>
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  text: { padding: 16 },
});

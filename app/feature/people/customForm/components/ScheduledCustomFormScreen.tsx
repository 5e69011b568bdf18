import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { customFormImages } from '@/feature/people/customForm/images';
import { H3, P } from '@/ui/text/Typography';

const { checkInForm, scheduled } = strings.customFormStrings.dailyCustomFormPage;

/** Shown for a form whose day hasn't come, or that only the client can fill in. */
export const ScheduledCustomFormScreen = () => (
  <View style={styles.screen}>
    <Image source={customFormImages.scheduled} style={styles.picture} />
    <H3 style={styles.title}>{checkInForm}</H3>
    <P style={styles.state}>{scheduled}</P>
  </View>
);

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: white },
  picture: { marginBottom: 16 },
  title: { color: dark },
  state: { marginTop: 8, color: gray3 },
});

import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { customFormImages } from '@/feature/people/customForm/images';
import { H3, P } from '@/ui/text/Typography';

const { checkInForm, completed } = strings.customFormStrings.dailyCustomFormPage;

/** The heading above a client's answers. */
export const CompletedHead = () => (
  <View style={styles.head}>
    <Image resizeMode="contain" source={customFormImages.completed} style={styles.picture} />
    <View>
      <H3 style={styles.title}>{checkInForm}</H3>
      <P style={styles.state}>{completed}</P>
    </View>
  </View>
);

const { dark, greenText } = colorTable.colors;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  picture: { width: 80, height: 70 },
  title: { color: dark },
  state: { marginTop: 4, color: greenText, fontWeight: 'bold' },
});

import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Route = { name: string; params?: object };

/** "MealFullDetailsReimagine" is "Meal full details" to people. */
export const plainName = (routeName: string) => {
  const words = routeName
    .replace(/^Xol(?=[A-Z])|(Screen|Re[Ii]magined?|V\d)+$/g, '')
    .split(/(?<=[a-z\d])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/)
    .map((word) => (/^[A-Z]{2,}$/.test(word) ? word : word.toLowerCase()))
    .join(' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

const Parameters = ({ params }: { params: object }) => (
  <View style={styles.parameters}>
    <AnimatedLabel style={styles.caption}>{strings.missingScreen.parameters}</AnimatedLabel>
    {Object.entries(params).map(([name, value]) => (
      <View key={name} style={styles.parameter}>
        <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
        <AnimatedLabel selectable style={styles.value}>
          {typeof value === 'string' ? value : JSON.stringify(value, null, 2)}
        </AnimatedLabel>
      </View>
    ))}
  </View>
);

/** Answers every main tab whose feature isn't built yet. */
export const MissingTab = ({ route }: { route: Route }) => {
  const { backgroundColor } = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const { transition, ...params } = (route.params ?? {}) as Record<string, unknown>;
  return (
    <ScrollView contentContainerStyle={styles.content} style={{ backgroundColor }}>
      <Image source={require('@/assets/made/missingScreen/underConstruction.png')} />
      <AnimatedLabel style={[styles.title, allowTotalRedesign && styles.redesignedTitle]}>
        {plainName(route.name)}
      </AnimatedLabel>
      <AnimatedLabel style={styles.text}>{strings.missingScreen.text}</AnimatedLabel>
      {__DEV__ && Object.keys(params).length > 0 && <Parameters params={params} />}
    </ScrollView>
  );
};

type Props = { route: Route; navigation: { canGoBack: () => boolean } };

/** Answers every route whose feature isn't built yet. */
export const MissingScreen = ({ route, navigation }: Props) => (
  <View style={styles.screen}>
    <Header headerLeft={navigation.canGoBack() && <BackButton />} headerTitle={plainName(route.name)} />
    <MissingTab route={route} />
  </View>
);

const { dark, gray3, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  title: { marginTop: 20, color: dark, fontSize: 22, fontWeight: '700', textAlign: 'center' },
  redesignedTitle: { fontWeight: '800' },
  text: { maxWidth: 280, marginTop: 8, color: gray3, fontSize: 15, lineHeight: 21, textAlign: 'center' },
  parameters: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 420,
    marginTop: 32,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: lightGray,
  },
  caption: { marginBottom: 4, color: gray3, fontSize: 13 },
  parameter: { flexDirection: 'row', gap: 16, marginTop: 8 },
  name: { width: 120, color: gray3, fontSize: 15 },
  value: { flex: 1, color: dark, fontSize: 15 },
});

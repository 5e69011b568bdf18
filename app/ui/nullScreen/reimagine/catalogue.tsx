import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { nullScreenImages } from '@/ui/nullScreen/reimagine/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';

const { noRecipes, paymentInfoXOLReimagine, search, sessionCredit } = strings.nullScreen;

const screens = {
  card: (
    <XolNullScreen
      buttonText={paymentInfoXOLReimagine.button}
      description={paymentInfoXOLReimagine.description}
      icon={nullScreenImages.bag}
      onButtonPress={() => {}}
      title={paymentInfoXOLReimagine.title}
    />
  ),
  search: <XolNullScreen description={search.description} icon={nullScreenImages.search} title={search.title} />,
  recipes: (
    <XolNullScreen description={noRecipes.description} icon={nullScreenImages.noRecipes} title={noRecipes.title} />
  ),
  balance: <XolNullScreen icon={nullScreenImages.noSessionBalance} title={sessionCredit.description} />,
  warning: <XolNullScreen icon={nullScreenImages.warning} title={strings.nullScreen.somethingWentWrong.title} />,
  title: <XolNullScreen title={strings.nullScreen.noMessages.title} />,
};

const Screens = () => (
  <View style={styles.grid}>
    {Object.entries(screens).map(([name, screen]) => (
      <View key={name} style={styles.screen}>
        {screen}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingHorizontal: 16 },
  screen: { width: 340, height: 420, borderWidth: 1, borderColor: colorTable.colors.lightGrayBorder },
});

export const entries: CatalogueEntry[] = [{ title: 'Redesigned empty states', Component: Screens }];

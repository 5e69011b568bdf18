/*
 * Builds a header with a search field in place of the title, between a back button and a text
 * button that applies the selection. It stores neither the text nor the selection, but reports
 * both events to its parent. The back button gets no callback from here, so `onApplyPress` runs
 * only for the button on the right.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { XolSearchBar } from '@/ui/inputs/search/reimagine/XolSearchBar';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText } from '@/ui/navbar/NavbarText';

type Props = { onApplyPress: () => void; placeholder: string; onChangeText: (text: string) => void };

export const HeaderWithSearch = ({ onApplyPress, placeholder, onChangeText }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTitle: (
        <View style={styles.field}>
          <XolSearchBar onChangeText={onChangeText} placeholder={placeholder} />
        </View>
      ),
      headerTitleReplaceable: false,
      headerTitleWide: true,
      headerLeft: <BackButton />,
      headerRight: (
        <NavbarText
          onPress={onApplyPress}
          testID={TEST_ID.CLASS_FILTERS.APPLY_FROM_SEARCH}
          text={strings.findAClassReimagineTexts.filter.apply}
        />
      ),
    })}
  />
);

const styles = StyleSheet.create({ field: { flex: 1 } });

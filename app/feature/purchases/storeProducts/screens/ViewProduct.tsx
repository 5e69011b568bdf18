import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

export const ViewProduct = () => (
  <View style={styles.screen}>
    <Header
      {...buildHeaderProps({ headerTitle: strings.productOfferStrings.purchases, headerLeft: <CloseButton /> })}
    />
    <NullScreen type={NullScreen.Type.ViewProduct} />
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });

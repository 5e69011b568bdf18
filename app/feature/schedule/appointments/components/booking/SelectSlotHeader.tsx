import { StyleSheet, View } from 'react-native';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { H4, Scp } from '@/ui/text/Typography';

type Props = { headerTitle?: string; subTitle?: string };

/** Says over the free times for what they are. */
export const SelectSlotHeader = ({ headerTitle = '', subTitle }: Props) => (
  <Header
    headerLeft={<CloseButton />}
    headerTitle={
      <View style={styles.title}>
        <H4 accessibilityRole="header" numberOfLines={1}>
          {headerTitle}
        </H4>
        <Scp numberOfLines={1}>{subTitle}</Scp>
      </View>
    }
    headerTitleReplaceable={false}
  />
);

const styles = StyleSheet.create({ title: { alignItems: 'center' } });

import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { H5, Scp } from '@/ui/text/Typography';

type Props = { headerTitle?: string; subTitle?: string };

/** The header of the list of free times. Names the appointment type that they are for. */
export const SelectSlotHeader = ({ headerTitle = '', subTitle }: Props) => {
  const color = { color: getAppBarTitleColor(useTheme()) };
  return (
    <Header
      headerLeft={<CloseButton />}
      headerTitle={
        <View style={styles.title}>
          <H5 accessibilityRole="header" numberOfLines={1} style={color}>
            {headerTitle}
          </H5>
          <Scp numberOfLines={1} style={color}>
            {subTitle}
          </Scp>
        </View>
      }
      headerTitleReplaceable={false}
    />
  );
};

const styles = StyleSheet.create({ title: { alignItems: 'center' } });

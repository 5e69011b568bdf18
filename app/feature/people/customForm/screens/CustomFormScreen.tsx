import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { CheckInPage } from '@/feature/people/customForm/components/CheckInPage';
import { useDailyCustomForm } from '@/feature/people/customForm/useDailyCustomForm';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { dailyCustomFormPage, skipNow } = strings.customFormStrings;

/** The form that the client has been asked to fill in. */
export const CustomFormScreen = ({ route: { params } }: ScreenProps<'CustomForm'>) => {
  const dispatch = useDispatch();
  const { appBar } = useTheme();
  const { form, inProgress, load } = useDailyCustomForm(params);
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <Header
        {...buildHeaderProps({
          headerTitle: dailyCustomFormPage.checkInForm,
          headerLeft: <BackButton />,
          headerRight: <PrimaryText onPress={() => dispatch(navigateBack())} text={skipNow} />,
        })}
      />
      <Card>
        {form && <CheckInPage {...params} form={form} />}
        {!form && !inProgress && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />}
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });

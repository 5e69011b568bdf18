import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { getParamsFromProps } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { userTypes } from '@/common/user/types';
import { appConstants } from '@/core/server/constants';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { confirmTos, logoutUser } from '@/feature/signIn/login/actions';
import { isLoginInProgress } from '@/feature/signIn/login/selectors';
import type { TosRequest } from '@/feature/signIn/login/types';
import { PureButton } from '@/ui/buttons/PureButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { WebPage } from '@/ui/screen/WebPage';

const { agree, disagree } = strings.loginScreen;

type Props = { route?: { params?: Partial<TosRequest> } };

const useTos = (props: Props) => {
  const dispatch = useDispatch();
  const { fromResume = false }: Partial<TosRequest> = getParamsFromProps(props) ?? {};
  return {
    accountType: useAppSelector(({ user }) => user.accounttype),
    inProgress: useAppSelector(isLoginInProgress),
    onAgree: () => dispatch(confirmTos(fromResume)),
    onDisagree: () => dispatch(logoutUser()),
  };
};

/** The screen with the terms of service. The user must agree or sign out. */
export function Tos(props: Props) {
  const { accountType, inProgress, onAgree, onDisagree } = useTos(props);
  const { tosClientsLink, tosTrainersLink } = appConstants;
  return (
    <SafeAreaView style={styles.screen}>
      <StatusBar barStyle="dark-content" />
      <BackHardwareHandler onBack={() => true} />
      <View style={styles.page}>
        <WebPage uri={reach(accountType === userTypes.trainer ? tosTrainersLink : tosClientsLink)} />
      </View>
      <ListDivider />
      <View style={styles.panel}>
        <PureButton {...button} onPress={onDisagree} testID={TEST_ID.TOS.DISAGREE} text={disagree} />
        <PureButton {...button} onPress={onAgree} testID={TEST_ID.TOS.AGREE} text={agree} textWeight="bold" />
      </View>
      <FullScreenLoader inProgress={inProgress} />
    </SafeAreaView>
  );
}

const { lightBlue, lightGray4 } = colorTable.colors;
const button = { textColor: lightBlue, textSize: 22 };

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: lightGray4 },
  page: { flex: 1 },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 60,
    paddingHorizontal: 20,
  },
});

import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { updateConnectedDevices } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { reach } from '@/core/server/reach';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Foot } from '@/ui/screen/Foot';
import { WebPage } from '@/ui/screen/WebPage';

/**
 * The web page of another company, such as Withings, on which the user connects or disconnects the account. Reloads the user's
 * settings at the end, because only they tell whether it has worked.
 */
export const WebViewAuth = ({ route: { params } }: ScreenProps<'WebViewAuth'>) => {
  const { uri, urls, title, connectedType } = params;
  const dispatch = useDispatch();
  const userid = useAppSelector((state) => User.id(state, true));
  const isDone = useRef(false);
  const finish = () => {
    if (isDone.current) return;
    isDone.current = true;
    dispatch(updateConnectedDevices({ userid, connectedType }));
  };
  /**
   * Closes this screen when the web page has reached its last address. Shows a message after a failure, because the page closes
   * before the user can read it.
   */
  const end = (address: string) => {
    if (isDone.current) return;
    finish();
    if (/fail|cancel/i.test(address)) dispatch(showInfo(title, strings.connectApps.connectionUnchanged));
  };
  const follow = (address: string) => {
    const isEnd = address.startsWith('quillmoor:') || urls.some((url) => new RegExp(reach(url), 'i').test(address));
    if (isEnd) end(address);
  };
  return (
    <Foot style={styles.screen}>
      <HideTalkingHead />
      <BackHardwareHandler
        onBack={() => {
          finish();
          return true;
        }}
      />
      <Header {...buildHeaderProps({ headerLeft: <BackButton onPress={finish} />, headerTitle: title })} />
      <WebPage onAddress={follow} uri={reach(uri)} />
    </Foot>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });

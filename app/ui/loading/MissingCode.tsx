import { type ReactNode, useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FetchProblem } from '@/common/navigation/lazyScreen';
import { loadNewVersion } from '@/platform/codeFetching/fetchCode';
import { untilLetGo } from '@/platform/restart/holdRestart';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  /** Shown as long as the code may still be loaded. */
  children?: ReactNode;
};

/**
 * Shown if the server no longer has this version of the app. "Try again" loads the newer version as soon as this doesn't
 * interrupt anything, such as a call. If the user leaves the screen before that, the newer version isn't loaded.
 */
const NewVersion = () => {
  const [isWanted, setWanted] = useState(false);
  useEffect(() => {
    if (!isWanted) return;
    let isOpen = true;
    untilLetGo().then(() => isOpen && loadNewVersion());
    return () => {
      isOpen = false;
    };
  }, [isWanted]);
  if (isWanted) return <FullScreenLoader inProgress />;
  return <NullScreen onRetry={() => setWanted(true)} type={NullScreen.Type.SomethingWentWrong} />;
};

/**
 * Replaces a tab whose code can't be loaded, and shows the reason. After a connection problem the code loads later by itself.
 */
export const MissingCode = ({ children }: Props) => {
  const problem = useContext(FetchProblem);
  if (problem === 'connection') return <NullScreen type={NullScreen.Type.Connection} />;
  if (problem === 'gone') return <NewVersion />;
  return children;
};

/**
 * Replaces a screen whose code can't be loaded, and shows the reason. Has a back button, because the screen's own header is
 * missing.
 */
export const MissingScreen = () =>
  useContext(FetchProblem) && (
    <View style={styles.screen}>
      <Header headerLeft={<BackButton />} />
      <MissingCode />
    </View>
  );

const styles = StyleSheet.create({ screen: { flex: 1 } });

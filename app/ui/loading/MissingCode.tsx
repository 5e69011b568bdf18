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
  /** What stands there as long as the code may come at any moment. */
  children?: ReactNode;
};

/** The newer version, as soon as it cuts nothing off. Whoever leaves before doesn't want it any more. */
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

/** Stands in the place of a tab whose code doesn't come, and says why. Without a connection it comes by itself later. */
export const MissingCode = ({ children }: Props) => {
  const problem = useContext(FetchProblem);
  if (problem === 'connection') return <NullScreen type={NullScreen.Type.Connection} />;
  if (problem === 'gone') return <NewVersion />;
  return children;
};

/** The same for a whole screen, with the way back that its own header would have. */
export const MissingScreen = () =>
  useContext(FetchProblem) && (
    <View style={styles.screen}>
      <Header headerLeft={<BackButton />} />
      <MissingCode />
    </View>
  );

const styles = StyleSheet.create({ screen: { flex: 1 } });

import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { FetchProblem } from '@/common/navigation/lazyScreen';
import { loadNewVersion } from '@/platform/codeFetching/fetchCode';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  /** What stands there as long as the code may come at any moment. */
  children?: ReactNode;
};

/** Stands in the place of a tab whose code doesn't come, and says why. Without a connection it comes by itself later. */
export const MissingCode = ({ children }: Props) => {
  const problem = useContext(FetchProblem);
  if (problem === 'connection') return <NullScreen type={NullScreen.Type.Connection} />;
  if (problem === 'gone')
    return <NullScreen onRetry={() => loadNewVersion()} type={NullScreen.Type.SomethingWentWrong} />;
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

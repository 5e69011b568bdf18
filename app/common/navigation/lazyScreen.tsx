import {
  type ComponentType,
  createContext,
  createElement,
  lazy,
  type ReactNode,
  Suspense,
  useContext,
  useEffect,
  useState,
} from 'react';
import { codeAtHand, fetchCode, needCode, untilFetched } from '@/platform/codeFetching/fetchCode';

type Code = {
  /** What is there already. */
  find: () => ComponentType<any> | undefined;
  whileFetching: ComponentType<any>;
  /** Gets it for a screen that is open. */
  need: (onWait: () => void) => Promise<unknown>;
};

/** What stands in the place of a screen until its code has come. It holds for that screen, and for nothing inside it. */
export const WhileFetching = createContext<ReactNode>(null);
/** Tells it why the code doesn't come: there is no connection, or the server has it no more. */
export const FetchProblem = createContext<'connection' | 'gone' | undefined>(undefined);

function Shown({ code, props }: { code: Code; props: object }) {
  const placeholder = useContext(WhileFetching);
  // What was mounted stays mounted: else the screen would lose its state when its code has come.
  const [component] = useState(() => code.find() ?? code.whileFetching);
  const [problem, setProblem] = useState<'connection' | 'gone'>();
  // React itself shows at its leisure what has come: a running animation would keep the screen white for as long as it runs.
  const [, draw] = useState(false);
  useEffect(() => {
    if (component !== code.whileFetching) return;
    code
      .need(() => setProblem('connection'))
      .then(
        () => draw(true),
        () => setProblem('gone'),
      );
  }, [code, component]);
  return (
    <Suspense fallback={<FetchProblem value={problem}>{placeholder}</FetchProblem>}>
      <WhileFetching value={null}>{createElement(component, props)}</WhileFetching>
    </Suspense>
  );
}

/** `fetch` gets the screen's code before it is shown: it is then there at once. */
export type LazyScreen = ComponentType<any> & { fetch: () => Promise<unknown> };

/**
 * A screen whose code is fetched when it is first shown, so that nobody's start pays for it.
 *
 *     Profile: { screen: lazyScreen(() => import('./screens/Profile'), 'Profile') }
 */
export const lazyScreen = <Name extends string>(
  load: () => Promise<Record<Name, ComponentType<any>>>,
  name: Name,
  fetchNeeded = needCode,
): LazyScreen => {
  let fetched: ComponentType<any> | undefined;
  const keep = (module: Record<Name, ComponentType<any>>) => {
    fetched = module[name];
    return { default: module[name] };
  };
  const never = () => new Promise<never>(() => undefined);
  const code: Code = {
    find: () => {
      fetched ??= codeAtHand(load)?.[name];
      return fetched;
    },
    // What keeps it from coming is told in the screen's place.
    whileFetching: lazy(() => untilFetched(() => fetchCode(name, load)).then(keep, never)),
    need: (onWait) => untilFetched(() => fetchNeeded(name, load), onWait).then(keep),
  };
  // Nobody needs it yet.
  const fetch = () => untilFetched(() => fetchCode(name, load)).then(keep, () => undefined);
  return Object.assign((props: object) => <Shown code={code} props={props} />, { fetch });
};

/** The same for what appears by itself. Where its code is gone it stays away, and nothing is interrupted for it. */
export const lazyOrnament: typeof lazyScreen = (load, name) => lazyScreen(load, name, fetchCode);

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
  /** Returns the component if its code is already loaded. */
  find: () => ComponentType<any> | undefined;
  whileFetching: ComponentType<any>;
  /** Loads the code for a screen that is already open. Calls `onWait` if there is no connection. */
  need: (onWait: () => void) => Promise<unknown>;
};

/** The placeholder for a screen whose code is loading. It applies to that screen only, not to lazy components inside it. */
export const WhileFetching = createContext<ReactNode>(null);
/** Tells the placeholder why the code can't be loaded: there is no connection, or the server no longer has this version. */
export const FetchProblem = createContext<'connection' | 'gone' | undefined>(undefined);

function Shown({ code, props }: { code: Code; props: object }) {
  const placeholder = useContext(WhileFetching);
  // Always render the component that was mounted first: another one would lose the screen's state when the code has loaded.
  const [component] = useState(() => code.find() ?? code.whileFetching);
  const [problem, setProblem] = useState<'connection' | 'gone'>();
  // Setting this state renders the screen as soon as its code has loaded. On its own, React would wait for a running
  // animation to end, and the screen would stay white until then.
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

/** A screen whose code is loaded on demand. Call `fetch` to load the code in advance. */
export type LazyScreen = ComponentType<any> & { fetch: () => Promise<unknown> };

/**
 * Creates a screen whose code is loaded when it is first shown, which keeps the start of the app fast.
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
    // Never rejects: `need` reports a failure, and the placeholder shows it.
    whileFetching: lazy(() => untilFetched(() => fetchCode(name, load)).then(keep, never)),
    need: (onWait) => untilFetched(() => fetchNeeded(name, load), onWait).then(keep),
  };
  // A failure needs no message here, since no open screen needs the code yet.
  const fetch = () => untilFetched(() => fetchCode(name, load)).then(keep, () => undefined);
  return Object.assign((props: object) => <Shown code={code} props={props} />, { fetch });
};

/**
 * Like `lazyScreen`, for a component that the user hasn't asked for. If the server no longer has the component's code,
 * the component stays hidden. `lazyScreen` would reload the page to get a newer version.
 */
export const lazyOrnament: typeof lazyScreen = (load, name) => lazyScreen(load, name, fetchCode);

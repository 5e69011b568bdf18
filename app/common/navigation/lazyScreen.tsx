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
import { reportFatalError } from '@/platform/errorHandler/errorHandler';

const RETRY_AFTER = 1000;

/** A browser that has lost its connection gets the code once it is back. */
const untilFetched = <Module,>(load: () => Promise<Module>): Promise<Module> =>
  load().catch(async (error) => {
    // Here it may as well be code that can't be built, or that throws at once.
    if (__DEV__) reportFatalError(error);
    await new Promise((resolve) => setTimeout(resolve, RETRY_AFTER));
    return untilFetched(load);
  });

type Code = { fetched?: ComponentType<any>; whileFetching: ComponentType<any>; fetch: () => Promise<unknown> };

/** What stands in the place of a screen until its code has come. It holds for that screen, and for nothing inside it. */
export const WhileFetching = createContext<ReactNode>(null);

function Shown({ code, props }: { code: Code; props: object }) {
  const placeholder = useContext(WhileFetching);
  // What was mounted stays mounted: else the screen would lose its state when its code has come.
  const [component] = useState(() => code.fetched ?? code.whileFetching);
  // React itself shows at its leisure what has come: a running animation would keep the screen white for as long as it runs.
  const [, draw] = useState(false);
  useEffect(() => {
    if (component === code.whileFetching) code.fetch().then(() => draw(true));
  }, [code, component]);
  return (
    <Suspense fallback={placeholder}>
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
): LazyScreen => {
  const fetch = async () => {
    code.fetched = (await untilFetched(load))[name];
    return { default: code.fetched };
  };
  const code: Code = { whileFetching: lazy(fetch), fetch };
  return Object.assign((props: object) => <Shown code={code} props={props} />, { fetch });
};

import { Splash } from '@/platform/splash/splash';

/** A splash that the app draws itself. It stays for its time at least, and until the app is ready. */
type AlternativeSplash = { hide: () => void; showDurationInMS: number };

let isAppReady = false;
let alternative: (AlternativeSplash & { timeout?: ReturnType<typeof setTimeout>; timeIsUp?: true }) | undefined;

const tryToHideSplash = () => {
  if (!isAppReady) return;
  if (!alternative) Splash.hide();
  else if (alternative.timeIsUp) alternative.hide();
};

/** Decides when the phone's splash goes, and when the one that may follow it. */
export const splashController = {
  /** There is a screen to be seen. */
  setAppReady() {
    isAppReady = true;
    tryToHideSplash();
  },

  setAlternativeSplash(splash: AlternativeSplash) {
    const registered: NonNullable<typeof alternative> = { ...splash };
    alternative = registered;
    return {
      /** It covers the screen now. */
      show() {
        if (alternative !== registered) return;
        Splash.hide();
        registered.timeout = setTimeout(() => {
          registered.timeIsUp = true;
          tryToHideSplash();
        }, registered.showDurationInMS);
      },
      /** It has nothing to show. */
      cancel() {
        clearTimeout(registered.timeout);
        if (alternative === registered) alternative = undefined;
        tryToHideSplash();
      },
    };
  },
};

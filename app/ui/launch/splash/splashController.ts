import { Splash } from '@/platform/splash/splash';

/** A splash screen that the app draws itself. It stays for at least `showDurationInMS`, and until the app is ready. */
type AlternativeSplash = { hide: () => void; showDurationInMS: number };

let isAppReady = false;
let alternative: (AlternativeSplash & { timeout?: ReturnType<typeof setTimeout>; timeIsUp?: true }) | undefined;

const tryToHideSplash = () => {
  if (!isAppReady) return;
  if (!alternative) Splash.hide();
  else if (alternative.timeIsUp) alternative.hide();
};

/** Decides when to hide the native splash screen, and the alternative one that may follow it. */
export const splashController = {
  /** Call this when the first screen is ready to be shown. */
  setAppReady() {
    isAppReady = true;
    tryToHideSplash();
  },

  setAlternativeSplash(splash: AlternativeSplash) {
    const registered: NonNullable<typeof alternative> = { ...splash };
    alternative = registered;
    return {
      /** Call this when the alternative splash screen is visible. */
      show() {
        if (alternative !== registered) return;
        Splash.hide();
        registered.timeout = setTimeout(() => {
          registered.timeIsUp = true;
          tryToHideSplash();
        }, registered.showDurationInMS);
      },
      /** Call this when the alternative splash screen has nothing to show. */
      cancel() {
        clearTimeout(registered.timeout);
        if (alternative === registered) alternative = undefined;
        tryToHideSplash();
      },
    };
  },
};

import { useState } from 'react';
import type { WebPage as Page } from '@/platform/webView/types';
import { WebView } from '@/platform/webView/WebView';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** A web page within a screen. The back button leads through it first, and what couldn't be loaded can be tried again. */
export const WebPage = (props: Omit<Page, 'renderFailure' | 'onWayBack'>) => {
  const [goBack, setGoBack] = useState<() => void>();
  const back = () => {
    goBack?.();
    return true;
  };
  return (
    <>
      {goBack && <BackHardwareHandler onBack={back} />}
      <WebView
        {...props}
        onWayBack={(wayBack) => setGoBack(() => wayBack)}
        renderFailure={(retry) => <NullScreen onRetry={retry} type={NullScreen.Type.SomethingWentWrong} />}
      />
    </>
  );
};

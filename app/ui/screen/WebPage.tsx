import { useState } from 'react';
import type { WebPage as Page } from '@/platform/webView/types';
import { WebView } from '@/platform/webView/WebView';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** A web page inside a screen. The back button first goes back within the page. After an error the user can try again. */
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

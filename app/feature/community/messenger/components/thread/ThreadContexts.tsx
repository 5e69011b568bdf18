import type { ReactNode } from 'react';
import {
  cameraClosed,
  cameraContext,
  editMessageContext,
  groupMessagesContext,
  newMessagesContext,
  noEdit,
  noGroups,
  nothingNew,
  nothingVisible,
  noVideo,
  silence,
  videoOverlayContext,
  visibleItemsContext,
  voiceMessageItemContext,
} from '@/feature/community/messenger/components/thread/contexts';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';

/** Provides each thread's screen with its own context values, because several such screens can be open at the same time. */
export const ThreadContexts = ({ children }: { children: ReactNode }) => (
  <editMessageContext.Provider value={useCreateContextValue(noEdit)}>
    <groupMessagesContext.Provider value={useCreateContextValue(noGroups)}>
      <visibleItemsContext.Provider value={useCreateContextValue(nothingVisible)}>
        <cameraContext.Provider value={useCreateContextValue(cameraClosed)}>
          <videoOverlayContext.Provider value={useCreateContextValue(noVideo)}>
            <voiceMessageItemContext.Provider value={useCreateContextValue(silence)}>
              <newMessagesContext.Provider value={useCreateContextValue(nothingNew)}>
                {children}
              </newMessagesContext.Provider>
            </voiceMessageItemContext.Provider>
          </videoOverlayContext.Provider>
        </cameraContext.Provider>
      </visibleItemsContext.Provider>
    </groupMessagesContext.Provider>
  </editMessageContext.Provider>
);

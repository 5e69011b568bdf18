import { type ReactNode, useCallback, useContext, useEffect, useState } from 'react';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { silence, voiceMessageItemContext } from '@/feature/community/messenger/components/thread/contexts';
import { voiceControllerContext } from '@/feature/community/messenger/components/voice/useVoiceMessageCotroller';
import { createVoiceMessageController } from '@/feature/community/messenger/components/voice/voiceMessageController';
import {
  initialState,
  STATE_FLAG,
  voiceMessageContext,
} from '@/feature/community/messenger/components/voice/voiceMessageStore';
import { appState } from '@/platform/appState/appState';
import { useCreateContextValue } from '@/ui/kit/contextValue/useContextValue';

/** Lets a composer record. It records only as long as it is what the user looks at. */
export const VoiceMessageStoreProvider = ({ children }: { children: ReactNode }) => {
  const store = useCreateContextValue(initialState);
  const [controller] = useState(() => createVoiceMessageController(store));
  const heard = useContext(voiceMessageItemContext);

  useFocusEffect(
    useCallback(() => {
      controller.enter();
      return controller.leave;
    }, [controller]),
  );
  useEffect(() => {
    const forget = [
      appState.listen((state) => state === 'background' && controller.interrupt()),
      heard.subscribe((_before, { messageId }) => messageId !== null && controller.interrupt()),
      store.subscribe((before, after) => {
        if (before.state === STATE_FLAG.IDLE && after.state !== STATE_FLAG.IDLE) heard.setValue(silence);
      }),
    ];
    return () => {
      for (const end of forget) end();
      controller.cancelRecorder(true);
    };
  }, [controller, heard, store]);

  return (
    <voiceMessageContext.Provider value={store}>
      <voiceControllerContext.Provider value={controller}>{children}</voiceControllerContext.Provider>
    </voiceMessageContext.Provider>
  );
};

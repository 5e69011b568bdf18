import { useCallback, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { RootState } from '@/core/store/state';
import type { GuideTarget } from '@/feature/schedule/calendar/components/TimelineComponent';
import { type CalendarHandle, TimelineConnected } from '@/feature/schedule/calendar/components/TimelineConnected';
import { getClickAction } from '@/feature/schedule/calendar/itemActions';
import { Card } from '@/ui/form/Card';
import { isShowGuide } from '@/ui/guide/selectors';
import { showGuide } from '@/ui/guide/showGuide';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { AfterFrame } from '@/ui/loading/AfterFrame';

/** The calendar tab, for clients and for trainers who have selected a client. */
export const CalendarWrapped = () => {
  const { getState } = useStore<RootState>();
  const list = useRef<CalendarHandle>(null);
  const isFocused = useRef(false);
  const hasHints = useRef(false);
  const [key, setKey] = useState(0);
  useFocusEffect(
    useCallback(() => {
      isFocused.current = true;
      // A hint was due while another tab was open, so the list didn't report the position that the hint points at. A
      // new key creates the list again, which then reports it.
      if (hasHints.current) setKey((last) => last + 1);
      hasHints.current = false;
      return () => {
        isFocused.current = false;
        // Close the actions behind a row before the user opens another tab.
        list.current?.setItemMenuState();
      };
    }, []),
  );

  const showOrKeep = ({ guide, triggerLayout }: GuideTarget) => {
    if (isFocused.current) showGuide({ name: guide, config: { triggerLayout } });
    else if (isShowGuide(getState())(guide)) hasHints.current = true;
  };
  return (
    <Card testID={TEST_ID.CALENDAR.VIEW}>
      <AfterFrame>
        <TimelineConnected
          getClickAction={(type, id, date, isBasicMember) => getClickAction(type, id, date, false, isBasicMember)}
          key={key}
          onGuideShow={showOrKeep}
          ref={list}
        />
      </AfterFrame>
    </Card>
  );
};

import { useEffect, useRef, useState } from 'react';
import { useIsFocused } from '@/common/navigation/navigationService';
import type { GuideTarget } from '@/feature/schedule/calendar/components/TimelineComponent';
import { type CalendarHandle, TimelineConnected } from '@/feature/schedule/calendar/components/TimelineConnected';
import { getClickAction } from '@/feature/schedule/calendar/itemActions';
import { Card } from '@/ui/form/Card';
import { showGuide } from '@/ui/guide/showGuide';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** The calendar tab of clients, and of trainers in a client's session. */
export const CalendarWrapped = () => {
  const isFocused = useIsFocused();
  const [requestToolTip, setRequestToolTip] = useState(false);
  const [key, setKey] = useState(0);
  // The hints that were due behind another tab: a new list says once more where they belong.
  if (isFocused && requestToolTip) {
    setRequestToolTip(false);
    setKey(key + 1);
  }

  // An item's controls aren't left open behind another tab.
  const list = useRef<CalendarHandle>(null);
  useEffect(() => {
    if (!isFocused) list.current?.setItemMenuState();
  }, [isFocused]);

  const showOrKeep = ({ guide, triggerLayout }: GuideTarget) => {
    if (isFocused) showGuide({ name: guide, config: { triggerLayout } });
    else setRequestToolTip(true);
  };
  return (
    <Card testID={TEST_ID.CALENDAR.VIEW}>
      <TimelineConnected
        getClickAction={(type, id, date, isBasicMember) => getClickAction(type, id, date, false, isBasicMember)}
        key={key}
        onGuideShow={showOrKeep}
        ref={list}
      />
    </Card>
  );
};

import { useState } from 'react';
import type { CatalogueEntry } from '@/ui/catalogue/types';
import { DotMarkCalendar } from '@/ui/dayStrip/DotMarkCalendar';

const DayStrip = () => {
  const [date, setDate] = useState(() => new Date());
  return <DotMarkCalendar onSelectDate={setDate} selectedCalendarDate={date} />;
};

export const entries: CatalogueEntry[] = [{ title: 'Day strip', Component: DayStrip }];

import { phoneCalendar } from './phoneCalendar';

const mockEvents = new Map<string, object>();
jest.mock('expo-calendar/legacy', () => ({
  getEventAsync: async (id: string) => {
    const event = mockEvents.get(id);
    if (!event) throw Object.assign(new Error('Gone'), { code: 'ERR_EVENT_NOT_FOUND' });
    return { id, ...event };
  },
  createEventAsync: async (calendarId: string, event: object) => {
    const id = String(mockEvents.size + 1);
    mockEvents.set(id, { calendarId, ...event });
    return id;
  },
  deleteEventAsync: async (id: string) => void mockEvents.delete(id),
  // Like the native modules, this removes all fields that aren't given.
  updateEventAsync: async (id: string, event: object) => {
    mockEvents.set(id, { alarms: [], availability: '', location: '', ...event });
    return id;
  },
}));

const appointment = {
  calendarID: '1',
  title: 'Training',
  startDate: '2026-05-20T07:00:00Z',
  endDate: '2026-05-20T08:00:00Z',
  notes: 'meetingid: 7',
  description: 'meetingid: 7',
};

test("a changed appointment keeps the user's own details, and is created again if the user has deleted it", async () => {
  const id = await phoneCalendar.saveEvent(appointment);
  const own = { alarms: [{ relativeOffset: -30 }], availability: 'free', location: 'Pool' };
  mockEvents.set(id, { ...mockEvents.get(id), ...own });

  const startDate = '2026-05-20T07:30:00Z';
  expect(await phoneCalendar.saveEvent({ ...appointment, startDate }, id)).toBe(id);
  expect(mockEvents.get(id)).toMatchObject({ ...own, title: 'Training', startDate });

  mockEvents.clear();
  await phoneCalendar.saveEvent(appointment, id);
  expect(mockEvents.size).toBe(1);
});

test("doesn't change or delete another event that has got the id of an appointment", async () => {
  const dentist = { calendarId: '1', title: 'Dentist', notes: 'Bring the X-ray' };
  mockEvents.clear();
  mockEvents.set('1', dentist);
  expect(await phoneCalendar.saveEvent(appointment, '1')).toBe('2');
  await phoneCalendar.removeEvent('1');
  expect(mockEvents.get('1')).toBe(dentist);
});

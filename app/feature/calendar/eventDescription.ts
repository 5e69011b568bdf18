/** Marks the events that the app has written into the phone's calendar. Those that older versions wrote carry it too. */
export const DEFAULT_SYNC_DESCRIPTION = "### Please don't modify this line of text QMAPPTBKSCHDHLDRID ###";

/** An event's text, in the fields of both systems. */
export const getEventDescription = (appointmentID: number, isMarked: boolean) => {
  const text = `meetingid: ${appointmentID}${isMarked ? `\n\n${DEFAULT_SYNC_DESCRIPTION}` : ''}`;
  return { notes: text, description: text };
};

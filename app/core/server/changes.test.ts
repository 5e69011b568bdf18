import { lastValueFrom, of } from 'rxjs';
import { RequestContext } from '@/core/server/context';
import { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { fakeServer } from '@/core/server/testing/fakeServer';

type Note = { text: string; isPinned: boolean; readers: number[] };
const seen: Note = { text: 'Knee', isPinned: false, readers: [1, 2] };
const edited: Note = { text: 'Left knee', isPinned: false, readers: [1] };

test.each([
  ['has arrived', true],
  ['has not', false],
])(
  'a repeat undoes nothing that others have made of the record since the last try, whether that %s',
  async (_, arrives) => {
    let note = seen;
    fakeServer(({ body }) => {
      const isLost = note === seen;
      if (!isLost || arrives) note = body;
      // Another reader comes, and then somebody else writes.
      if (isLost) note = { ...note, text: 'Hip', readers: [...note.readers, 3] };
      return { status: isLost ? 504 : 200 };
    });
    const service = new RequestService('https://api.test', new RequestContext());
    const change = {
      url: 'note',
      record: records.trainerNote(7),
      read$: () => of(note),
      edit: { seen, edited },
      body: (one: Note) => one,
    };
    await lastValueFrom(service.set$(change));
    expect(note).toEqual({ text: 'Hip', isPinned: false, readers: [1, 3] });
  },
);

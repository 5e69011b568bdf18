import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { USER_ATTACHMENT } from '@/feature/people/attachments/types';
import type { Business, Seed } from '../business';
import { portrait } from '../portrait';

/** Returns a simple PDF with one page of text. */
export const drawPdf = (lines: string[]) => {
  const plain = (text: string) => text.replace(/[()\\]/g, '').replace(/[^ -~]/g, '-');
  const text = lines.map(
    (line, index) => `${index ? '0 -26 Td' : '/F1 22 Tf 60 760 Td'} (${plain(line)}) Tj /F1 13 Tf`,
  );
  const content = `BT ${text.join(' ')} ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  return Buffer.from(`${file}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`);
};

type Kept = [fileName: string, type: string, daysAgo: number, make: (userID: number) => Buffer];

const documents: Kept[] = [
  [
    'Health questionnaire.pdf',
    'application/pdf',
    190,
    () =>
      drawPdf([
        'Health questionnaire',
        'Heart condition: no',
        'Medication: none',
        'Cleared for exercise by a doctor: yes',
      ]),
  ],
  [
    'Physio report, left ankle.pdf',
    'application/pdf',
    64,
    () =>
      drawPdf([
        'Physiotherapy report',
        'Sprain healed, full range of motion.',
        'Running allowed, no jumps for four more weeks.',
      ]),
  ],
  [
    'Training agreement.rtf',
    'application/rtf',
    188,
    () => Buffer.from('{\\rtf1\\ansi {\\b Training agreement}\\par Sessions are cancelled 24 hours ahead.\\par}'),
  ],
  [
    'Resting heart rate.csv',
    'text/csv',
    23,
    () => {
      const week = (back: number) =>
        dayjs()
          .subtract(23 + 7 * back, 'day')
          .format('YYYY-MM-DD');
      return Buffer.from(`date,resting\n${[61, 60, 58, 59].map((rate, back) => `${week(back)},${rate}`).join('\n')}\n`);
    },
  ],
  ['Posture at the start.png', 'image/png', 186, (userID) => portrait('woman-blonde-hair-medium-light', userID)],
];

/** Adds a file to a client's files. Most clients have one or two files, the demo client has all of them. */
const keep = (business: Business, userID: number, [fileName, type, daysAgo, make]: Kept) => {
  let content: Buffer | undefined;
  business.files.push({
    type,
    get content() {
      content ??= make(userID);
      return content;
    },
    modified: dayjs().subtract(daysAgo, 'day').subtract(userID, 'minute').valueOf(),
    data: {
      attachTo: userID,
      attachType: USER_ATTACHMENT,
      filename: fileName,
      fileType: type,
      creator: people.trainer.profile.id,
    },
  });
};

export const seedAttachments: Seed = (business) => {
  for (const document of documents) keep(business, people.fullClient.profile.id, document);
  for (const userID of [people.basicClient.profile.id, 103, 105, 106, 109, 119, 126]) {
    for (const document of documents.slice(0, 1 + (userID % 2))) keep(business, userID, document);
  }
};

import { nextSession, setAuth } from '@/core/client';
import { files } from '@/platform/files';
import { shareFile } from '@/platform/share';
import { downloadAuthed, saveText } from './share';
import { authSource } from './useAuthSource';

jest.mock('@/platform/share', () => ({ shareFile: jest.fn() }));
jest.mock('@/platform/files', () => ({ files: { download: jest.fn(), writeShared: jest.fn() } }));

beforeEach(() => {
  setAuth('secret');
  jest.mocked(files.download).mockImplementation(async (_address, _headers, name) => `file:///${name}`);
  jest.mocked(files.writeShared).mockImplementation(async (name) => `file:///${name}`);
  jest.mocked(shareFile).mockReset().mockResolvedValue();
});

test.each([
  ['visits.csv', 'visits.csv', 'text/csv'],
  ['گزارش تیر.pdf', 'گزارش تیر.pdf', 'application/pdf'],
  ['scan.PDF', 'scan.PDF', undefined],
  ['pdf', 'pdf', undefined],
  ['../../databases/app.xlsx', 'app.xlsx', expect.stringContaining('spreadsheetml')],
  ['..', 'file', undefined],
  ['report[1].pdf', 'report_1_.pdf', 'application/pdf'],
  [`${'ب'.repeat(300)}.csv`, `${'ب'.repeat(100)}.csv`, 'text/csv'],
])('%s is handed on as one file of that name', async (asked, name, type) => {
  await downloadAuthed('https://zelvan.test/api/v1/visits.csv', asked);
  expect(shareFile).toHaveBeenCalledWith(`file:///${name}`, name, type);
});

test('the token goes to our own server only, and a source stays the same while it does', () => {
  const photo = authSource('/files/1.jpg');
  expect(photo).toEqual({
    uri: 'https://zelvan.test/files/1.jpg',
    headers: { Authorization: 'Bearer secret' },
  });
  expect(authSource('/files/1.jpg')).toBe(photo);
  expect(authSource('https://zelvan.test.evil.example/1.jpg').headers).toEqual({});
  setAuth('other');
  expect(authSource('/files/1.jpg').headers).toEqual({ Authorization: 'Bearer other' });
});

test('failures are told in words for the user', async () => {
  jest.mocked(files.download).mockRejectedValueOnce(new Error('status 500'));
  await expect(downloadAuthed('https://zelvan.test/x', 'x.csv')).rejects.toThrow(/^دریافت فایل انجام نشد/);
  jest.mocked(shareFile).mockRejectedValue(new Error('no share sheet'));
  await expect(downloadAuthed('https://zelvan.test/x', 'x.csv')).rejects.toThrow(/^این گوشی امکان اشتراک/);
  await expect(saveText('x.csv', 'a')).rejects.toThrow(/^این گوشی امکان اشتراک/);
  jest.mocked(files.writeShared).mockRejectedValueOnce(new Error('no space left'));
  await expect(saveText('x.csv', 'a')).rejects.toThrow(/فضای گوشی/);
});

test('a second file is not offered over the open share sheet', async () => {
  let close = () => {};
  jest.mocked(shareFile).mockReturnValueOnce(new Promise((done) => (close = done)));
  const first = saveText('a.csv', 'a');
  await saveText('b.csv', 'b');
  close();
  await first;
  await saveText('c.csv', 'c');
  expect(jest.mocked(shareFile).mock.calls.map(([, name]) => name)).toEqual(['a.csv', 'c.csv']);
});

test('a download that ends in the next session opens nothing there', async () => {
  jest.mocked(files.download).mockImplementation(async () => {
    await null;
    nextSession();
    return 'file:///a.csv';
  });
  void downloadAuthed('https://zelvan.test/x', 'a.csv');
  await new Promise((done) => setTimeout(done));
  expect(shareFile).not.toHaveBeenCalled();
});

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ApiError, api, type StoredUpload, uploadFile } from '@/core/client';
import { startRecording } from '@/platform/audio';
import type { LocalFile } from '@/platform/files/types';
import { pictures } from '@/platform/pictures';
import type { FieldDef } from '@/records/definitions';
import { nextInput } from '../nextInput';
import type { ChangeInput, Unfinished } from '../types';
import { AttachInput } from './AttachInput';
import { fromDocs } from './pickers';
import { VoiceInput } from './VoiceInput';

jest.mock('@/core/client', () => ({ ...jest.requireActual('@/core/client'), uploadFile: jest.fn() }));
jest.mock('@/platform/pictures', () => ({ pictures: { take: jest.fn(), pick: jest.fn() } }));
jest.mock('@/platform/documents', () => ({ pickDocuments: jest.fn() }));
jest.mock('@/platform/audio', () => ({
  startRecording: jest.fn(),
  usePlayer: () => ({ playing: false, position: 0, duration: 0 }),
  useRecordingState: jest.requireActual('@/platform/audio/useRecordingState').useRecordingState,
}));

const remove = jest.spyOn(api, 'delete').mockResolvedValue({});

const photo = (name: string): LocalFile => ({ uri: `file:///${name}`, name, mime: 'image/jpeg' });
const stored = (id: number, name = `${id}.jpg`): StoredUpload => ({
  id,
  name,
  kind: 'file',
  mime: 'image/jpeg',
  url: `/u/${id}`,
  size: 9,
});

/** What the field's form holds, and what it was told. */
const form = { value: undefined as unknown, isOpen: true, why: undefined as Unfinished | undefined };

function Field({ f }: { f: Partial<FieldDef> }) {
  const [, draw] = useState(0);
  const change: ChangeInput = (next: unknown) => {
    if (form.isOpen) form.value = nextInput(form.value, next);
    draw((n) => n + 1);
    return form.isOpen;
  };
  const Input = f.kind === 'voice' ? VoiceInput : AttachInput;
  return (
    <Input
      f={{ key: 'f1', kind: 'photo', ...f }}
      value={form.value}
      onChange={change}
      onUnfinished={(why) => {
        form.why = why;
      }}
      customer="doctor:17"
    />
  );
}

const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass();
};
const ids = () => (form.value as { id: number }[] | undefined)?.map(({ id }) => id);

/** Uploads under way, to be ended by the test in any order. */
let uploads: {
  name: string;
  arrive: (id: number) => Promise<void>;
  fail: (error: unknown) => Promise<void>;
}[];

beforeEach(() => {
  jest.useFakeTimers();
  remove.mockClear();
  Object.assign(form, { value: undefined, isOpen: true, why: undefined });
  uploads = [];
  jest.mocked(uploadFile).mockImplementation(
    ({ name }) =>
      new Promise((resolve, reject) => {
        uploads.push({
          name,
          arrive: (id) => {
            resolve(stored(id));
            return pass();
          },
          fail: (error) => {
            reject(error);
            return pass();
          },
        });
      }),
  );
});
afterEach(() => jest.useRealTimers());

test('photos go out one after another, and one that fails stays until it is sent again', async () => {
  jest.mocked(pictures.pick).mockResolvedValue(['a', 'b', 'c'].map(photo));
  render(<Field f={{}} />);
  await press('انتخاب عکس');
  expect(uploads.map(({ name }) => name)).toEqual(['a']);
  expect(form.why).toBe('uploading');
  await uploads[0]?.fail(new ApiError(0, 'به سرور دسترسی نیست.'));
  expect(form.why).toBe('failed');
  expect(screen.getByText(/a: به سرور دسترسی نیست/)).toBeTruthy();
  await uploads[1]?.arrive(2);
  await uploads[2]?.arrive(3);
  expect(ids()).toEqual([2, 3]);
  await press('دوباره');
  expect(form.why).toBe('uploading');
  await uploads[3]?.arrive(1);
  expect(ids()).toEqual([2, 3, 1]);
  expect(form.why).toBeUndefined();
});

test('what is on its way or stands failed takes a place', async () => {
  form.value = [7];
  jest.mocked(pictures.pick).mockResolvedValue(['a', 'b', 'c'].map(photo));
  render(<Field f={{ max: 3 }} />);
  await press('انتخاب عکس');
  await uploads[0]?.fail(new Error('نه'));
  expect(screen.getByRole('button', { name: 'انتخاب عکس' })).toBeDisabled();
  await uploads[1]?.arrive(2);
  expect(uploads).toHaveLength(2);
  expect(ids()).toEqual([7, 2]);
});

test('what isn’t sent yet comes back with its field, for as long as its form takes it', async () => {
  jest.mocked(pictures.pick).mockResolvedValue(['a', 'b'].map(photo));
  const take: ChangeInput = () => true;
  const field = (
    <AttachInput f={{ key: 'f1', kind: 'photo' }} value={undefined} onChange={take} onUnfinished={() => {}} />
  );
  const { unmount } = render(field);
  await press('انتخاب عکس');
  await uploads[0]?.fail(new Error('نشد'));
  unmount();
  await uploads[1]?.fail(new Error('نشد'));
  render(field);
  expect(screen.getAllByText(/[ab]: نشد/)).toHaveLength(2);
});

test('an upload that outlasts its form is deleted, and the next one isn’t begun', async () => {
  jest.mocked(pictures.pick).mockResolvedValue(['a', 'b'].map(photo));
  render(<Field f={{}} />);
  await press('انتخاب عکس');
  form.isOpen = false;
  await uploads[0]?.arrive(5);
  expect(remove.mock.calls).toEqual([['/uploads/5']]);
  expect(uploads).toHaveLength(1);
  expect(form.value).toBeUndefined();
});

test('only what was uploaded here is deleted on the server as well', async () => {
  form.value = [7];
  jest.mocked(pictures.take).mockResolvedValue([photo('a')]);
  render(<Field f={{}} />);
  await press('عکس با دوربین');
  await uploads[0]?.arrive(5);
  fireEvent.press(screen.getAllByRole('button', { name: 'حذف' })[0] as never);
  expect(ids()).toEqual([5]);
  expect(remove).not.toHaveBeenCalled();
  await press('حذف');
  expect(form.value).toBeUndefined();
  expect(remove.mock.calls).toEqual([['/uploads/5']]);
});

describe('a voice message', () => {
  const recording = { running: jest.fn(), seconds: () => 3, stop: jest.fn() };
  beforeEach(() => {
    recording.running.mockReturnValue(true);
    recording.stop.mockReset().mockResolvedValue(photo('voice.m4a'));
    jest.mocked(startRecording).mockResolvedValue(recording);
  });

  test('has its place before it is finished, and is sent once', async () => {
    form.value = [7];
    render(<Field f={{ kind: 'voice', max: 2 }} />);
    await press('ضبط پیام بعدی');
    expect(form.why).toBe('recording');
    const end = screen.getByRole('button', { name: 'پایان ضبط' });
    fireEvent.press(end);
    fireEvent.press(end);
    await pass();
    expect(uploads).toHaveLength(1);
    await uploads[0]?.arrive(8);
    expect(ids()).toEqual([7, 8]);
    expect(form.why).toBeUndefined();
  });

  test('that the phone ended is kept', async () => {
    render(<Field f={{ kind: 'voice' }} />);
    await press('ضبط پیام صوتی');
    recording.running.mockReturnValue(false);
    await pass(600);
    expect(uploads.map(({ name }) => name)).toEqual(['voice.m4a']);
  });

  test('that was running when the phone was put away is kept, though no timer runs there', async () => {
    render(<Field f={{ kind: 'voice' }} />);
    await press('ضبط پیام صوتی');
    jest.mocked(startRecording).mock.lastCall?.[0]();
    await act(async () => {});
    expect(uploads.map(({ name }) => name)).toEqual(['voice.m4a']);
    await pass(600);
    expect(uploads).toHaveLength(1);
  });

  test('that was running when its field went away is kept', async () => {
    render(<Field f={{ kind: 'voice' }} />);
    await press('ضبط پیام صوتی');
    screen.unmount();
    await pass();
    await uploads[0]?.arrive(8);
    expect(ids()).toEqual([8]);
  });
});

test('documents are sorted by their media types', () => {
  const kinds = ['audio/mp4', 'image/png', 'application/pdf'].map((mime) => ({ ...photo('a'), mime }));
  expect(fromDocs(kinds).map(({ kind }) => kind)).toEqual(['voice', 'image', 'file']);
  expect(fromDocs(kinds, 'voice').every(({ kind }) => kind === 'voice')).toBe(true);
});
